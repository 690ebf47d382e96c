import type { JszRequest } from "../../shared/model/JszRequest";
import type { JszResponse } from "../../shared/model/JszResponse";
import * as MyRPC from "../core/MyRPC";
import type { AsyncCallback } from "../core/rpc/RemoteServiceStub";

/** Asks for a licence and its points. An empty answer is a failure. */
export const queryLicence = (request: JszRequest, { onSuccess, onFailure }: AsyncCallback<JszResponse>) =>
  MyRPC.getTraffRemoteService().queryJsz(request, {
    onSuccess: (licence) => (licence ? onSuccess(licence) : onFailure(licence)),
    onFailure,
  });
