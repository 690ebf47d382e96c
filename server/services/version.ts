import { VersionRemoteService } from "../../mobile/shared/VersionRemoteService";
import { handlers } from "../handlers";

export default handlers(VersionRemoteService, {
  /** The page that asks has just come from this server, so there is never a newer one. */
  newVersion: () => "",

  logError(_, phone, error) {
    console.error(`\nThe app failed on a phone\n${phone}\n${error}`);
  },
});
