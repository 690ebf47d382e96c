// The insurance manager whom the user has bound. No login brings him.
import type { Insureuser } from "../../shared/model/insurance/Insureuser";
import * as MyRPC from "../core/MyRPC";
import * as MySession from "../core/MySession";
import type { AsyncCallback } from "../core/rpc/RemoteServiceStub";

/** Hands him over, asked for first where the app doesn't know him. Nobody hears of an answer that comes after the logout. */
export function needInsureUser(callback: AsyncCallback<Insureuser | null>) {
  if (MySession.insureUser !== undefined) return callback.onSuccess(MySession.insureUser);
  const userId = MySession.getUserId();
  const isHis = () => userId === MySession.getUserId();
  MyRPC.getInsuranceRemoteServer().getInsureUserInfo(userId, {
    onSuccess(answer) {
      if (!isHis()) return;
      // He may have bound another one meanwhile
      const manager = MySession.insureUser === undefined ? answer : MySession.insureUser;
      MySession.setInsureUser(manager);
      callback.onSuccess(manager);
    },
    onFailure: (failure) => isHis() && callback.onFailure(failure),
  });
}
