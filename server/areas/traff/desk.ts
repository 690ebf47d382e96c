import { desk } from "../../area";
import { send } from "../../messages";
import { violationNotice } from "./notices";
import { createViolation, violationsOf } from "./violations";

export default desk({
  news: {
    clwz({ world, user }) {
      const hphm = user.currentVehicle?.hphm;
      if (!hphm) throw new Error(`${user.userName} has no vehicle`);
      const violation = createViolation(hphm);
      violationsOf(world).unshift(violation);
      send(world, user, violationNotice(violation));
    },
  },
});
