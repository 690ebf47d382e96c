import { XcjlRemoteService } from "../../mobile/shared/XcjlRemoteService";
import { handlers } from "../handlers";

export default handlers(XcjlRemoteService, {});
