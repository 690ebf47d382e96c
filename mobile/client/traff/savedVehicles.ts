import { QuerySurveilRequest } from "../../shared/model/QuerySurveilRequest";
import type { UUser } from "../../shared/model/UUser";
import type { UUserVehicleInfo } from "../../shared/model/UUserVehicleInfo";
import { MyAsyncCallback, MyAsyncCallbackWithoutMessage } from "../core/MyAsyncCallback";
import * as MyRPC from "../core/MyRPC";
import * as MySession from "../core/MySession";
import * as MessageDialog from "../core/ui/MessageDialog";
import * as Toast from "../core/ui/Toast";

/** Vehicles that a user may follow. */
export const maxVehicles = 5;

/** A verified user's own vehicles are known by his licence; he follows the others, and anybody else follows them all. */
export function groupVehicles(vehicles: readonly UUserVehicleInfo[]) {
  const isOwn = ({ ownerJszh }: UUserVehicleInfo) =>
    MySession.isRealNameUser() && Boolean(ownerJszh) && ownerJszh === MySession.user?.jszh;
  return { own: vehicles.filter(isOwn), followed: vehicles.filter((vehicle) => !isOwn(vehicle)) };
}

/** Asks for what a saved vehicle has done. */
export const requestOf = ({ hphm, hpzl, registerDate, clsbdh }: UUserVehicleInfo) =>
  QuerySurveilRequest.of({
    hphm,
    hpzl,
    enter: true,
    ccdjrq: registerDate?.slice(0, 10) || null,
    clsbdh: clsbdh || null,
  });

/** How many saved vehicles count against the limit. */
export const countSavedVehicles = () => groupVehicles(MySession.user?.vehicles ?? []).followed.length;

/** Adds the vehicle of a query to the account, if the user wants that and has room for it. */
export function collectVehicle(request: QuerySurveilRequest) {
  if (!request.enter || !request.collect || countSavedVehicles() >= maxVehicles) return;
  MyRPC.getTraffRemoteService().addUserVeh(
    request,
    new MyAsyncCallbackWithoutMessage((answer) => {
      if (!answer || !MySession.updateUser(answer)) return;
      Toast.show("车辆收藏成功！", 2000);
      request.collect = false;
      // The server has something to say about it
      MySession.fetchUnreadMessages(new MyAsyncCallbackWithoutMessage());
    }),
  );
}

/** Takes a saved vehicle out of the account; `step` runs before the screen draws those that are left. */
export function deleteVehicle(id: number | null, step = () => {}) {
  MessageDialog.progress("收藏车辆删除中...");
  const take = (user: UUser | null) => {
    if (!user) return;
    step();
    MySession.updateUser(user);
  };
  MyRPC.getTraffRemoteService().delUserVeh(id, new MyAsyncCallback(take));
}
