import { KnowledgeRemoteService } from "../../mobile/shared/KnowledgeRemoteService";
import { handlers } from "../handlers";

export default handlers(KnowledgeRemoteService, {});
