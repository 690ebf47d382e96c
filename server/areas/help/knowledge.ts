import { KnowledgeRemoteService } from "../../../mobile/shared/KnowledgeRemoteService";
import { Knowledge } from "../../../mobile/shared/model/Knowledge";
import { handlers } from "../../area";
import { fillPictures } from "../home/news";
import content from "./knowledge.json";

/** What residents ask again and again, by category. */
const questions = Object.entries(content)
  .flatMap(([type, entries]) => entries.map(({ problem, answer }) => ({ type, problem, answer: fillPictures(answer) })))
  .map((entry, index) => Knowledge.of({ ...entry, id: index + 1 }));

/** What residents say, and how it is called in the answers. */
const everydayWords = Object.entries({
  驾照: "驾驶证",
  年检: "检验",
  年审: "检验",
  清分: "清零",
  扣分: "记分",
  罚单: "罚款",
  电动车: "电动自行车",
  电瓶车: "电动自行车",
});

/** What is read, without its formatting. */
const textOf = ({ problem, answer }: Knowledge) => `${problem} ${answer?.replace(/<[^>]*>/g, "")}`.toLowerCase();

export default handlers(KnowledgeRemoteService, {
  /** Each of the words must stand in the question or its answer. */
  queryProblem(_, keyword) {
    const asked = everydayWords.reduce((text, [said, written]) => text.replaceAll(said, written), keyword ?? "");
    // Whoever repeats a word a million times doesn't hold up the others
    const words = [...new Set(asked.toLowerCase().split(/[\s,，、。?？]+/))];
    return questions.filter((entry) => {
      const text = textOf(entry);
      return words.every((word) => text.includes(word));
    });
  },
});
