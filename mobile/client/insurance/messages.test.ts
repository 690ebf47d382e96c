import { expect, test } from "vitest";
import { InsureChat } from "../../shared/model/insurance/InsureChat";
import { InsurePriceResp } from "../../shared/model/insurance/InsurePriceResp";
import { findArrived, findTimed, join, newestTime } from "./messages";
import { describeCar, splitLines } from "./quoteTexts";

const [user, manager] = [35, 7];

/** "m1 10:05" is the manager's message 1, "u 10:05" one that this phone has sent; "-" before it: withdrawn. */
function toMessage(text: string) {
  const [, withdrawn, who, id, time] = /^(-?)([mu])(\d*)(?: (.*))?$/.exec(text) ?? [];
  return InsureChat.of({
    id: id || null,
    toUid: who === "m" ? user : manager,
    isValid: withdrawn ? "0" : "1",
    contents: text,
    updateTime: time ? `2024-05-17 ${time}:00` : null,
  });
}

const split = (texts: string) => texts.split(", ").filter(Boolean).map(toMessage);

test.each([
  [
    "an answer stands below its question, though the phone's clock is fast",
    "m1 10:00, u 10:07",
    "m3 10:04, m2 10:03, u4 10:02",
    "m1 10:00, u 10:07, m2 10:03, m3 10:04",
  ],
  ["one that has changed takes the old one's place", "m1 10:00, m2 10:05", "m1 10:01", "m1 10:01, m2 10:05"],
  ["one that was withdrawn takes the old one away", "m1 10:00, m2 10:05", "-m1 10:06, -m3 10:07", "m2 10:05"],
  [
    "what has no time stays where it is",
    "m1 10:00, u, m2 10:05",
    "m3 10:06, m4",
    "m1 10:00, u, m2 10:05, m3 10:06, m4",
  ],
])("%s", (_, held, answer, joined) => {
  const contents = join(split(held), split(answer), user, false).map((message) => message.contents);
  expect(contents.join(", ")).toBe(joined);
});

test("the whole conversation takes the place of what was there, unless the server has none", () => {
  const held = split("u 10:00");
  expect(join(held, split("u2 10:01, m3 10:00"), user, true).map(({ id }) => id)).toEqual(["3", "2"]);
  expect(join(held, [], user, true)).toEqual(held);
});

test.each([
  ["the manager has it", "m1 10:00, u2 10:01", "u2 10:02, u3 10:03", "u2, u3", "u3"],
  ["he has the one that the phone knows of", "m1 10:00, u2 10:07", "u2 10:02", "u2", ""],
  ["he had the same before he last wrote", "u2 09:59, m1 10:00", "u2 09:59, m1 10:00", "u2", ""],
  ["he has another one", "m1 10:00", "u3 10:01, m2 10:02", "u2", ""],
  ["nobody can tell", "", "u2 10:01", "u2", ""],
])("of unsent texts have arrived, as %s: %s, %s", (_, held, answer, unsent, arrived) => {
  const texts = (messages: string) =>
    split(messages).map((message) => InsureChat.of({ ...message, chattype: "0", contents: message.id }));
  const found = findArrived(texts(unsent), texts(held), texts(answer), user).map(({ id }) => `u${id}`);
  expect(found.join(", ")).toBe(arrived);
});

test("a quote keeps what its part says", () => {
  const quote = { items: "a", mark: "b", totalMoney: "1", carNo: "c" };
  const message = InsureChat.of({ id: "1", toUid: user, chattype: "3", insurePriceResp: InsurePriceResp.of(quote) });
  expect(join([], [message], user, false)).toMatchObject([quote]);
});

test("the newest time is the manager's, as the server wrote it", () => {
  expect(newestTime(split("m1 10:05, m2 10:01, u 10:09, m3 soon, m4"), user)).toBe("2024-05-17 10:05:00");
  expect(newestTime(split("u 10:09"), user)).toBeNull();
});

test.each([
  ["10:00:00 10:00:59", "10:00:00"],
  ["10:00:00 10:01:00", "10:00:00 10:01:00"],
  ["10:00:00 10:00:40 10:01:20", "10:00:00 10:01:20"],
  ["10:00:00 soon 10:00:30", "10:00:00"],
])("of %s show their time: %s", (times, shown) => {
  const messages = times.split(" ").map((time) => InsureChat.of({ updateTime: `2024-05-17 ${time}` }));
  expect([...findTimed(messages)].map(({ updateTime }) => updateTime?.slice(11)).join(" ")).toBe(shown);
});

test.each([
  ["2015-07-01", "2015-06-20T15:00", "您的爱车特A8K356车险将于2015年07月01日到期(10天)"],
  ["2015-07-01", "2015-06-30T00:00", "您的爱车特A8K356车险将于2015年07月01日到期(1天)"],
  ["2015-07-01", "2015-07-01T23:59", "您的爱车特A8K356车险将于2015年07月01日到期(0天)"],
  ["2015-07-01", "2015-07-02T00:00", "您的爱车特A8K356车险将于2015年07月01日到期(-1天)"],
  ["soon", "2015-07-02T00:00", "车牌号码: 特A8K356"],
  [null, "2015-07-02T00:00", "车牌号码: 特A8K356"],
])("insured until %s, on %s", (lastDay, now, text) => {
  expect(describeCar("特A8K356", lastDay, Date.parse(`${now}+08:00`))).toBe(text);
});

test("empty lines at the end of a quote's text are no rows", () => {
  expect([splitLines("a\n\nb\n\n"), splitLines(""), splitLines(null)]).toEqual([["a", "", "b"], [""], []]);
});
