import { KnowledgeRemoteService } from "../../../shared/KnowledgeRemoteService";
import { stubOf } from "./RemoteServiceStub";

export const getKnowledgeRemoteService = /* @__PURE__ */ stubOf(KnowledgeRemoteService);
