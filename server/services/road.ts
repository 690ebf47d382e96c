import { RoadRemoteService } from "../../mobile/shared/RoadRemoteService";
import { handlers } from "../handlers";

export default handlers(RoadRemoteService, {});
