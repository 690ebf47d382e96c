import { desk } from "../../area";
import { keep } from "../../World";

/**
 * Where a newer version of the app is found. The page that asks has just come from this server, so there is none unless the
 * desk offers it.
 */
export const newerVersionOf = keep("newerVersion", () => new Map<"address", string>());

export default desk({
  switches: {
    /** Without an address there is none any more. */
    offerVersion({ world }, { address }: { address?: string }) {
      if (address) newerVersionOf(world).set("address", address);
      else newerVersionOf(world).delete("address");
    },
  },
  state: { newerVersion: ({ world }) => newerVersionOf(world).has("address") },
});
