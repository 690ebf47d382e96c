import { expect, test } from "vitest";
import { openPhone } from "../../openPhone";
import knowledge from "./knowledge";

const { queryProblem } = knowledge.methods as Required<typeof knowledge.methods>;

test("a question is found by its words in any order, however often they are repeated", () => {
  const guest = openPhone("questions");
  const ask = (keyword: string) => queryProblem(guest, keyword, null, null)?.map(({ id }) => id);
  expect(ask("罚款")?.length).toBeGreaterThan(0);
  expect(ask("罚款 ".repeat(1_000_000))).toEqual(ask("罚款"));
});
