import { EtcRemoteService } from "../../mobile/shared/EtcRemoteService";
import { handlers } from "../handlers";

export default handlers(EtcRemoteService, {});
