import { AllNewsRemoteService } from "../../mobile/shared/AllNewsRemoteService";
import { handlers } from "../handlers";

export default handlers(AllNewsRemoteService, {});
