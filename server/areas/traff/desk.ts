/*
 * Lets the desk add a violation, either to a car it names or to the user's current vehicle;
 * without such a vehicle the news fails with an error.
 */
import { desk } from "../../area";
import { addViolation } from "./notices";
import type { Seen } from "./violations";

export default desk({
  news: {
    clwz({ world, user }) {
      const { hphm, hpzl } = user.currentVehicle ?? {};
      if (!hphm || !hpzl) throw new Error(`${user.userName} has no vehicle`);
      addViolation(world, { hphm, hpzl });
    },
  },
  switches: { seeViolation: ({ world }, car: Seen) => addViolation(world, car) },
});
