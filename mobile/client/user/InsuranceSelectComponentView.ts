import { MyAsyncCallback } from "../core/MyAsyncCallback";
import * as MyRPC from "../core/MyRPC";
import type { AsyncCallback } from "../core/rpc/RemoteServiceStub";
import { InsurerList } from "../hljs/InsurerList";
import type { Insurer } from "../hljs/insurer";

/** The insurers for a mirror that is registered by its serial number. */
export class InsuranceSelectComponentView extends InsurerList {
  protected override load({ onSuccess, onFailure }: AsyncCallback<readonly Insurer[] | null>) {
    const answer = new MyAsyncCallback<{
      list: readonly { value: string | null; label: string | null }[] | null;
    } | null>(
      (dictionary) => onSuccess(dictionary?.list?.map(({ value, label }) => ({ code: value, name: label })) ?? null),
      onFailure,
    );
    MyRPC.getQoxRegisterRemoteService().loadQoxDictResponseData("insurance", answer);
  }
}
