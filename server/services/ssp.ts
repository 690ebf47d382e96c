import { SspRemoteService } from "../../mobile/shared/SspRemoteService";
import { handlers } from "../handlers";

export default handlers(SspRemoteService, {});
