// An account can come without its vehicles and bank cards. That says nothing of how many there are, so whoever shows or
// changes them asks here, and gets them at once where the phone has them.
import type { UCardInfo } from "../../../shared/model/UCardInfo";
import type { UUserVehicleInfo } from "../../../shared/model/UUserVehicleInfo";
import * as MyRPC from "../MyRPC";
import type { AsyncCallback } from "../rpc/RemoteServiceStub";
import { getUserId, user } from "./user";

interface Lists {
  vehicles: UUserVehicleInfo[];
  cardInfos: UCardInfo[];
}

type Known = { [Name in keyof Lists]: Lists[Name] | null };

type Call<T> = (userId: string, callback: AsyncCallback<T | null>) => void;

const calls: { [Name in keyof Lists]: Call<Lists[Name]> } = {
  vehicles: (userId, callback) => MyRPC.getTraffRemoteService().getUserVehicleInfo(userId, callback),
  cardInfos: (userId, callback) => MyRPC.getUserRemoteService().getUserCardInfo(userId, callback),
};

/** Hands over a list of the user's, fetched first where it is missing. Nobody hears of one that comes after his logout. */
export function needUserList<Name extends keyof Lists>(name: Name, callback: AsyncCallback<Lists[Name]>) {
  const known = (user as Known | undefined)?.[name];
  if (known) return callback.onSuccess(known);
  const userId = getUserId();
  const isHis = () => userId === getUserId();
  calls[name](String(userId), {
    onSuccess(answer) {
      if (!user || !isHis()) return;
      // A login without a word may have brought the list meanwhile
      const lists: Known = user;
      const list = lists[name] ?? answer ?? ([] as Lists[Name]);
      lists[name] = list;
      callback.onSuccess(list);
    },
    onFailure: (failure) => isHis() && callback.onFailure(failure),
  });
}
