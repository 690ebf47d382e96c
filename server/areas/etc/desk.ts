import { desk } from "../../area";
import { send } from "../../messages";
import { createNotice } from "./notices";

export default desk({
  news: { etc_close: ({ world, user }) => send(world, user, createNotice(world, user.currentVehicle?.hphm ?? "")) },
});
