import { Knowledge } from "./model/Knowledge";
import { listOf, method, service, text } from "./wire";

/** Questions and answers. */
export const KnowledgeRemoteService = service(
  "KnowledgeRemoteService",
  "knowledge",
  "EACFA8AF9C0C481DD1FE0BFAE592CC0F",
  {
    /** Keyword, empty for the common questions; name of the traffic police, region code of the city. */
    queryProblem: method([text, text, text], listOf(Knowledge)),
  },
);
