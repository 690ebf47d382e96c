import type { UUser } from "../../../mobile/shared/model/UUser";
import { findAccount } from "../../accounts";
import { firstDay } from "../../area";
import { past } from "../../cityTime";
import { send } from "../../messages";
import type { World } from "../../World";

/** Only who has got one finds the service on his home page. */
export const sendClaimNotice = (world: World, user: UUser, time?: string) =>
  send(
    world,
    user,
    { service: "kclb_close", type: "KCLB_TX", title: "快撤理赔", line: "您附近有新的快撤理赔点" },
    time,
  );

export default firstDay("claim notice", (world) => {
  const user = findAccount(world, "13800010086")?.user;
  if (user) sendClaimNotice(world, user, past(2, "10:15"));
});
