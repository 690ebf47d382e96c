import { expect, test, vi } from "vitest";
import { EventPointReleaseInfo } from "../../shared/model/EventPointReleaseInfo";

vi.mock("../core/util/FieldCheck", () => ({ getServerUrl: (path: string) => `https://city.test/${path}` }));
const { pictureAddresses, shareCount, shareText, timeLines } = await import("./eventTexts");

const at = (text: string) => new Date(`${text}+08:00`);
const event = (type: number, from?: string, to?: string, values = {}) =>
  EventPointReleaseInfo.of({ type, startTime: from ? at(from) : null, endTime: to ? at(to) : null, ...values });

test.each([
  [event(0, "2015-03-01T09:00", "2015-03-03T18:00"), ["时间：2015年03月01日至2015年03月03日"]],
  [event(0, "2015-03-01T09:00", "2015-03-01T18:00"), ["时间：2015年03月01日"]],
  [event(3, "2015-03-01T08:00", "2015-03-01T09:30:59"), ["03月01日 08:00", "预估时长：90分钟"]],
  [event(3, "2015-03-01T08:00"), []],
])("the time of event %#", (event, lines) => expect(timeLines(event)).toEqual(lines));

test.each([
  [0, "0"],
  [10, "10"],
  [11, "10+"],
  [109, "100+"],
])("%i shares are shown as %s", (count, text) => expect(shareCount(count)).toBe(text));

test.each([
  [
    event(3, "2015-03-01T08:00", "2015-03-02T08:00", { district: "云桥区", eventName: "书院路", eventContent: " " }),
    /^云桥区书院路拥堵\(03\.01-03\.02\)，小伙伴们尽量绕道而行。下载Varnholt交警查看更多/,
  ],
  [event(4, undefined, undefined, { eventName: "会堂街" }), /^会堂街违停，有钱就是任性，这样停也不怕罚？下载/],
  [event(6, undefined, undefined, { eventName: "鸭子" }), /^鸭子突发，小伙伴们/],
])("the text that shares event %#", (event, text) => expect(shareText(event)).toMatch(text));

test("pictures lie where the event says, on this server or another", () => {
  const address = (picBaseUrl: string) => pictureAddresses(event(3, "", "", { picBaseUrl, picids: ["a&b"] }), "small");
  expect(address("road")).toEqual(["https://city.test/road/geteventpointimage?type=1&size=2&src=a%26b"]);
  expect(address("http://pics.test/x")).toEqual(["http://pics.test/x/geteventpointimage?type=1&size=2&src=a%26b"]);
});
