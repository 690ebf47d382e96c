import { TraffRemoteService } from "../../../mobile/shared/TraffRemoteService";
import { handlers } from "../../area";
import { isOwnCity } from "../../cities";
import { terminalText } from "./terminals";

export default handlers(TraffRemoteService, {
  getAddrssInfo: [() => terminalText, (_, city) => (isOwnCity(city) ? terminalText : "")],
});
