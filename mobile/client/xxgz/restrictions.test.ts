import { afterEach, beforeEach, describe, expect, test, vi } from "vitest";
import * as restrictions from "./restrictions";

const control = { title: "路面维修", startdate: "2024-05-10", enddate: null, jeeves: "3", area: "Varnholt市东岭区" };

const answer = [
  {
    3: { permits: ["Oskelbrug", "Larrowbrug"], prohibits: ["Hennetbrug$7:00<br/>至22:00$公交车除外", "null"] },
    4: { permits: null, prohibits: "null", detouradvice: "请绕行<br/>Oskeltunnel,null" },
  },
  { Larrowbrug: "2,4$7:00-22:00", Oskelbrug: "1,3,5$", Hennetbrug: "", Oskelbrug2: "单号", 柳桥: "3" },
  { 1: { title: "桥面检查" }, 0: control },
  { Oskelbrug: "公交车不受限制", Hennetbrug: " " },
].map((part) => JSON.stringify(part));

const withPart = (at: number, text: string) => answer.with(at, text);
const namesOf = (crossings: restrictions.Crossing[] | undefined) => crossings?.map(({ name }) => name);

test.each([
  ["特A8K353", answer, ["Oskelbrug", "柳桥"]],
  ["特A8K356", answer, []],
  ["特ABCDEF", answer, []],
  [undefined, answer, []],
  ["特A8K353", null, []],
  ["特A8K353", withPart(1, " "), []],
  ["特A8K353", withPart(1, '["3"]'), []],
  ["特A8K353", withPart(1, '{"Oskelbrug":'), undefined],
])("%s: crossings that are closed to it by %j", (plate, answer, names) => {
  expect(namesOf(restrictions.findClosedCrossings(answer, plate))).toEqual(names);
});

test("the rule of a crossing has its digits, and a time where one is given", () => {
  expect(restrictions.readCrossings(answer)).toMatchObject([
    { name: "Larrowbrug", digits: "2,4", time: "7:00-22:00" },
    { name: "Oskelbrug", digits: "1,3,5", time: "" },
    { name: "Hennetbrug", digits: "", time: "" },
    {},
    {},
  ]);
  expect([...restrictions.readNotes(answer)]).toEqual([["Oskelbrug", "公交车不受限制"]]);
});

test.each([
  // By the order of the overview, not of the answer
  [answer[1], "even"],
  ['{"Larrowbrug":"2","Oskeltunnel":"13"}', "odd"],
  ['{"柳桥":"3"}', undefined],
  ["{", undefined],
])("the day's rule of %s is %s", (rules, rule) => {
  expect(restrictions.findDayRule(withPart(1, rules as string))).toBe(rule);
});

test("a last digit has its crossings and advice", () => {
  expect(restrictions.readDigitRule(answer, "3")).toEqual({
    permits: ["Oskelbrug", "Larrowbrug"],
    prohibits: [{ name: "Hennetbrug", details: ["7:00至22:00", "公交车除外"] }],
    detouradvice: [],
  });
  expect(restrictions.readDigitRule(answer, "4")).toEqual({
    permits: [],
    prohibits: [],
    detouradvice: ["请绕行Oskeltunnel"],
  });
  for (const damaged of [answer, withPart(0, ""), withPart(0, "{"), withPart(0, '{"5":"x"}'), []]) {
    expect(restrictions.readDigitRule(damaged, "5")).toBeUndefined();
  }
});

describe("controls", () => {
  beforeEach(() => void vi.useFakeTimers({ now: new Date("2024-05-17T08:00:00+08:00") }));
  afterEach(() => void vi.useRealTimers());

  const read = (control: object) =>
    restrictions.readControls(["", "", JSON.stringify({ 0: control })])[0] as restrictions.Control;

  test("come in their order, without those that can't be read", () => {
    const titlesOf = (text: string) => restrictions.readControls(withPart(2, text)).map(({ title }) => title);
    expect(titlesOf(answer[2] as string)).toEqual(["路面维修", "桥面检查"]);
    expect(titlesOf('{"0":"x","2":null,"7":{"title":"a"}}')).toEqual(["a"]);
    expect(titlesOf("[]")).toEqual([]);
    expect(titlesOf("{")).toEqual([]);
  });

  test.each([
    [{ startdate: "2024-05-11", enddate: "null" }, "2024-05-11起", true],
    [{ startdate: "2024-05-10", enddate: "2024-05-20" }, "2024-05-10至2024-05-20", false],
    [{ startdate: "2024-06-01", enddate: " " }, "2024-06-01起", true],
    [{ enddate: "2024-05-20" }, "", false],
    [{ startdate: "近期" }, "近期起", false],
  ])("%j last %s; new: %s", (days, period, isNew) => {
    const control = read({ title: "a", ...days });
    expect([restrictions.getPeriod(control), restrictions.isNew(control)]).toEqual([period, isNew]);
  });

  test.each([
    [{ area: "Varnholt市东岭区", jeeves: "5" }, "东岭区", "半幅封闭"],
    [{ area: "Varnholt市", jeeves: "6" }, "", ""],
    [{ area: "东岭区", jeeves: null }, "东岭区", ""],
  ])("%j lie in %s and take %s", (place, district, lanes) => {
    const control = read(place);
    expect([restrictions.getDistrict(control), restrictions.getLanes(control)]).toEqual([district, lanes]);
  });

  test.each([
    [{ starttime: "22:00", endtime: "06:00" }, "22:00-次日06:00"],
    [{ starttime: "9:30", endtime: "16:30" }, "9:30-16:30"],
    [{ starttime: "07:00", endtime: "07:00" }, "07:00-07:00"],
    [{ starttime: "null" }, ""],
  ])("%j last %s", (hours, text) => {
    expect(restrictions.getHours(read({ title: "a", ...hours }))).toBe(text);
  });

  test.each([
    ["全天封闭;公交车除外；绕行。", "全天封闭；<br/>公交车除外；<br/>绕行。<br/>"],
    ["A&amp;B<b>段</b>\n封闭", "A&amp;B<b>段</b>封闭"],
  ])("%j has its sentences on lines", (limitdesc, lines) => {
    expect(restrictions.getSentences(read({ limitdesc }))).toBe(lines);
  });
});
