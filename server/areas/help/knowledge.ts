import { KnowledgeRemoteService } from "../../../mobile/shared/KnowledgeRemoteService";
import { Knowledge } from "../../../mobile/shared/model/Knowledge";
import { handlers } from "../../area";
import { fillMarkup } from "../home/news";
import content from "./knowledge.json";

/** What residents ask again and again, by category. */
const questions = Object.entries(content)
  .flatMap(([type, entries]) => entries.map(({ problem, answer }) => ({ type, problem, answer: fillMarkup(answer) })))
  .map((entry, index) => Knowledge.of({ ...entry, id: index + 1 }));

/** What is read, without its formatting. */
const textOf = ({ problem, answer }: Knowledge) => `${problem} ${answer?.replace(/<[^>]*>/g, "")}`.toLowerCase();

export default handlers(KnowledgeRemoteService, {
  /** Each of the words must stand in the question or its answer. */
  queryProblem(_, keyword) {
    const words = (keyword ?? "").toLowerCase().split(/[\s,，、。?？]+/);
    return questions.filter((entry) => words.every((word) => textOf(entry).includes(word)));
  },
});
