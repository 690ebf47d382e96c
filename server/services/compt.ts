import { ComponentRemoteService } from "../../mobile/shared/ComponentRemoteService";
import { handlers } from "../handlers";

export default handlers(ComponentRemoteService, {});
