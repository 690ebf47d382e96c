import { JszRequest } from "../../shared/model/JszRequest";
import type { JszResponse } from "../../shared/model/JszResponse";
import * as MyRPC from "../core/MyRPC";
import * as MySession from "../core/MySession";
import type { AsyncCallback } from "../core/rpc/RemoteServiceStub";

/** Asks for a licence and its points. An empty answer is a failure. */
export const queryLicence = (request: JszRequest, { onSuccess, onFailure }: AsyncCallback<JszResponse>) =>
  MyRPC.getTraffRemoteService().queryJsz(request, {
    onSuccess: (licence) => (licence ? onSuccess(licence) : onFailure(licence)),
    onFailure,
  });

/** Asks for the user's own, and keeps for the home page what it shows of it. */
export function queryOwnLicence(answer: AsyncCallback<JszResponse>) {
  const { jszh = null, dabh = null } = MySession.user ?? {};
  const keep = MySession.homeSummaryKeeper("licence");
  queryLicence(JszRequest.of({ jszh, dabh, jszType: "me" }), {
    onSuccess(licence) {
      keep({ jsz: jszh, ljjf: licence.ljjf, jszyxqs: licence.yxqs, jszcclzrq: licence.cclzrq });
      answer.onSuccess(licence);
    },
    onFailure: (failure) => answer.onFailure(failure),
  });
}
