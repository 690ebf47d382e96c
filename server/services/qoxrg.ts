import { QoxRegisterRemoteService } from "../../mobile/shared/QoxRegisterRemoteService";
import { handlers } from "../handlers";

export default handlers(QoxRegisterRemoteService, {});
