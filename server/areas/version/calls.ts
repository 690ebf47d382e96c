import { VersionRemoteService } from "../../../mobile/shared/VersionRemoteService";
import { handlers } from "../../area";
import { cities } from "../../cities";
import { complain } from "../../log";
import { newerVersionOf } from "./newerVersion";

export default handlers(VersionRemoteService, {
  newVersion: ({ world }) => newerVersionOf(world).get("address") ?? "",

  /** A province, "9000", has the rules of its first city. */
  getCityName: (_, code) =>
    cities.find(({ regionCode }) => regionCode === code || `${regionCode.slice(0, 2)}00` === code)?.city ?? null,

  logError(_, phone, error) {
    const { view, mode, platform, version } = JSON.parse(phone ?? "{}");
    complain(`\nThe app failed at ${view} on ${mode}, ${platform} ${version}\n${error}`);
  },
});
