import { desk } from "../../area";
import { helpCallsOf, rescueNumberOf, rescueNumbersOf } from "./roadHelp";

export default desk({
  switches: {
    setRescueNumber({ world }, { number }: { number: string }) {
      rescueNumbersOf(world).set("current", number);
    },
  },
  state: {
    /** The newest first. */
    helpCalls: ({ world }) => helpCallsOf(world).slice(-5).reverse(),
    rescueNumber: ({ world }) => rescueNumberOf(world),
  },
});
