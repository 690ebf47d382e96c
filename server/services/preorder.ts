import { PreOrdersService } from "../../mobile/shared/PreOrdersService";
import { handlers } from "../handlers";

export default handlers(PreOrdersService, {});
