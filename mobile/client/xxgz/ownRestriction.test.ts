import { expect, test } from "vitest";
import { buildRestrictionLine } from "./ownRestriction";

const rules = { Oskelbrug: "3,8$7:00-20:00", Hennetbrug: "1,3", Larrowbrug: "", Oskelbrug2: "1$3小时" };
const notes = { Hennetbrug: "公交车不受限制", Oskelbrug: "7:00-20:00", Oskelbrug2: "夜间开放" };
const answer = ["", JSON.stringify(rules), "{}", JSON.stringify(notes)];

test.each([
  [
    "restricted",
    "特A8K353",
    answer,
    "您的车辆尾号是3,今日限行：Oskelbrug、Hennetbrug。Hennetbrug: 公交车不受限制;Oskelbrug: 7:00-20:00。",
  ],
  [
    "restricted, nothing to add",
    "特A8K35B",
    [answer[0], '{"Oskelbrug":"5"}', "", ""],
    "您的车辆尾号是5,今日限行：Oskelbrug。。",
  ],
  ["not restricted", "特A8K356", answer, "您的车辆尾号是6,今日无须限行。"],
  ["no rules", "特A8K353", ["", " ", "", ""], "您的车辆尾号是3,今日无须限行。"],
  ["no digit", "特ABKCDE", answer, null],
  ["rules that can't be read", "特A8K353", ["", '{"Oskelbrug":', "", ""], "您的车辆尾号是3,"],
  [
    "notes that can't be read",
    "特A8K353",
    ["", JSON.stringify({ Oskelbrug: "3" }), "", "7:00-20:00"],
    "您的车辆尾号是3,今日限行：Oskelbrug。。",
  ],
  ["short answer", "特A8K353", answer.slice(0, 3), "您的车辆尾号是3,"],
])("%s", (_, plate, answer, line) => {
  expect(buildRestrictionLine(answer as string[], plate)).toBe(line);
});
