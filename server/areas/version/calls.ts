import { VersionRemoteService } from "../../../mobile/shared/VersionRemoteService";
import { handlers } from "../../area";

export default handlers(VersionRemoteService, {
  /** The page that asks has just come from this server, so there is never a newer one. */
  newVersion: () => "",

  logError(_, phone, error) {
    const { view, mode, platform, version } = JSON.parse(phone ?? "{}");
    console.error(`\nThe app failed at ${view} on ${mode}, ${platform} ${version}\n${error}`);
  },
});
