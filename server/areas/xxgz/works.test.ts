import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { edition } from "../../../settings.json";
import { toDayText } from "../../cityTime";
import { World } from "../../World";
import { cardsOf } from "../home/news";
import { currentEvents } from "../location/events";
import { restrictionsOn } from "./restrictions";

const bridge = "Oskelbrug2桥面检查";
let world: World;

beforeEach(() => {
  vi.useFakeTimers({ now: new Date("2027-03-10T12:00:00+08:00") });
  world = new World();
});
afterEach(() => void vi.useRealTimers());

const pass = (days: number) => vi.setSystemTime(Date.now() + days * 86_400_000);

/** When the bridge is closed: as the restrictions, the map and the news have it. */
function tell() {
  return world.change(() => {
    const [, , works = ""] = restrictionsOn(world, toDayText(), edition.cityName);
    const work = Object.values<Record<string, string>>(JSON.parse(works)).find(({ title }) => title === bridge);
    const event = currentEvents(world).find(({ eventName }) => eventName === bridge);
    const [news] = cardsOf(world, "xxgz_close");
    return {
      restrictions: work && `${work.startdate} ${work.enddate}`,
      map: event && [event.startTime, event.endTime].map((time) => time?.toISOString().slice(0, 16)).join(" "),
      news: /^.*?每/.exec(String(news?.articles?.[0]?.content))?.[0],
    };
  });
}

test("works keep their days until all are over, then happen again with new articles, everywhere on the same days", () => {
  const first = {
    restrictions: "2027-03-09 2027-03-12",
    map: "2027-03-08T16:00 2027-03-12T15:59",
    news: "3月9日至3月12日每",
  };
  expect(tell()).toEqual(first);
  pass(2);
  expect(tell()).toEqual(first);
  pass(1);
  expect(tell()).toEqual({ news: first.news });
  const count = cardsOf(world, "jgxw_close").length;
  pass(58);
  expect(tell()).toEqual({
    restrictions: "2027-05-09 2027-05-12",
    map: "2027-05-08T16:00 2027-05-12T15:59",
    news: "5月9日至5月12日每",
  });
  expect(cardsOf(world, "jgxw_close")).toHaveLength(count + 2);
  expect(tell()).toEqual(tell());
});

test("a bridge that is closed for some hours is no way for anybody then, and has no rule for plates", () => {
  const read = (day: string) => restrictionsOn(world, day, edition.cityName).map((part) => JSON.parse(part));
  const [byDigit, byCrossing] = read("2027-03-12");
  expect(byDigit[1]).toEqual({
    permits: ["Oskelbrug", "Hennetbrug", "Larrowbrug", "北渡大桥", "Oskeltunnel"],
    prohibits: ["Oskelbrug2$9:30至16:30"],
    detouradvice: ["请绕行Oskeltunnel"],
  });
  expect(byDigit[2].prohibits).toEqual(["Oskelbrug$7:00至22:00", "Hennetbrug$7:00至22:00", "Oskelbrug2$9:30至16:30"]);
  expect(byCrossing.Oskelbrug2).toBe("");
  expect(read("2027-03-13")[0][2].prohibits).toBeNull();
});
