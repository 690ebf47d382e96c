import { AnalyseRemoteService } from "../../mobile/shared/AnalyseRemoteService";
import { handlers } from "../handlers";

export default handlers(AnalyseRemoteService, {});
