import { longText, method, plainInteger, service, text } from "./wire";

/** What the app asks about itself. */
export const VersionRemoteService = service("VersionRemoteService", "version", "99CB624E8AD661CEC498C3683CF4CF3C", {
  /** Version code, version name, platform; answers the address of a newer version, empty when there is none. */
  newVersion: method([plainInteger, text, text], text),
  /** The phone as a JSON object, the error with its stack. */
  logError: method([text, longText]),
  /** First four characters of an area code. */
  getCityName: method([text], text),
});
