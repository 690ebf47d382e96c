import { VersionRemoteService } from "../../../mobile/shared/VersionRemoteService";
import { handlers } from "../../area";
import { cities } from "../../cities";

export default handlers(VersionRemoteService, {
  /** The page that asks has just come from this server, so there is never a newer one. */
  newVersion: () => "",

  /** A province, "9000", has the rules of its first city. */
  getCityName: (_, code) =>
    cities.find(({ regionCode }) => regionCode === code || `${regionCode.slice(0, 2)}00` === code)?.city ?? null,

  logError(_, phone, error) {
    const { view, mode, platform, version } = JSON.parse(phone ?? "{}");
    console.error(`\nThe app failed at ${view} on ${mode}, ${platform} ${version}\n${error}`);
  },
});
