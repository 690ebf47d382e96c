import { HljsRemoteService } from "../../mobile/shared/HljsRemoteService";
import { handlers } from "../handlers";

export default handlers(HljsRemoteService, {});
