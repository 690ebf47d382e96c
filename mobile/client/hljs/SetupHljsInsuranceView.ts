import * as MyRPC from "../core/MyRPC";
import type { AsyncCallback } from "../core/rpc/RemoteServiceStub";
import { InsurerList } from "./InsurerList";
import type { Insurer } from "./insurer";

/** The insurers for the registration of a mirror's owner. */
export class SetupHljsInsuranceView extends InsurerList {
  protected override load(answer: AsyncCallback<readonly Insurer[] | null>) {
    MyRPC.getHljsRemoteService().getHljsInsurances("insurer", answer);
  }
}
