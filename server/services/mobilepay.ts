import { MobilePayRemoteService } from "../../mobile/shared/MobilePayRemoteService";
import { handlers } from "../handlers";

export default handlers(MobilePayRemoteService, {});
