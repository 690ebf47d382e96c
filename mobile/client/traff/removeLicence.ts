import type { UUser } from "../../shared/model/UUser";
import { MyAsyncCallback } from "../core/MyAsyncCallback";
import * as MyRPC from "../core/MyRPC";
import * as MySession from "../core/MySession";
import * as MessageDialog from "../core/ui/MessageDialog";

/** Takes the driving licence out of the account of a user who is not verified. */
export function removeLicence(step: () => void) {
  MessageDialog.progress("正在删除驾驶证");
  const take = (user: UUser | null) => {
    if (user && MySession.updateUser(user)) step();
  };
  MyRPC.getUserRemoteService().delJSZ(MySession.user?.phoneNo ?? null, new MyAsyncCallback(take));
}
