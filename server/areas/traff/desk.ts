import { accountsOf } from "../../accounts";
import { desk } from "../../area";
import { send } from "../../messages";
import type { World } from "../../World";
import { violationNotice } from "./notices";
import { createViolation, violationsOf } from "./violations";

/** A camera has seen a vehicle. Everybody who has saved that hears of it. */
function seeViolation(world: World, hphm: string) {
  const violation = createViolation(hphm);
  violationsOf(world).unshift(violation);
  for (const { user } of accountsOf(world)) {
    const cars = [user.currentVehicle, ...(user.vehicles ?? [])];
    if (cars.some((car) => car?.hphm === hphm)) send(world, user, violationNotice(violation));
  }
}

export default desk({
  news: {
    clwz({ world, user }) {
      const hphm = user.currentVehicle?.hphm;
      if (!hphm) throw new Error(`${user.userName} has no vehicle`);
      seeViolation(world, hphm);
    },
  },
  switches: { seeViolation: ({ world }, { hphm }: { hphm: string }) => seeViolation(world, hphm) },
});
