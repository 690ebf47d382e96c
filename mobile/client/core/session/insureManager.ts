// The insurance manager whom the user has bound. No login brings him.
import type { Insureuser } from "../../../shared/model/insurance/Insureuser";
import * as MyRPC from "../MyRPC";
import type { AsyncCallback } from "../rpc/RemoteServiceStub";
import { getUserId, insureUser, setInsureUser } from "./user";

/** Hands him over, asked for first where the app doesn't know him. Nobody hears of an answer that comes after the logout. */
export function needInsureUser(callback: AsyncCallback<Insureuser | null>) {
  if (insureUser !== undefined) return callback.onSuccess(insureUser);
  const userId = getUserId();
  const isHis = () => userId === getUserId();
  MyRPC.getInsuranceRemoteServer().getInsureUserInfo(userId, {
    onSuccess(answer) {
      if (!isHis()) return;
      // He may have bound another one meanwhile
      const manager = insureUser === undefined ? answer : insureUser;
      setInsureUser(manager);
      callback.onSuccess(manager);
    },
    onFailure: (failure) => isHis() && callback.onFailure(failure),
  });
}
