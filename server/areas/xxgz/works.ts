// Road works and other controls. The restrictions, the map and the news all tell of these.
import { daysBetween, toDayText, toMonthDay } from "../../cityTime";
import { keep, type World } from "../../World";

/** Their days count from the first one of a round. */
const works = [
  {
    title: "滨江东路路面维修",
    days: [-3, 12],
    hours: ["22:00", "06:00"],
    road: ["滨江东路云桥路口", "滨江东路书院路口"],
    lanes: "3",
    text: "夜间占用两条车道施工，请减速慢行。",
    detour: "云台大道",
  },
  {
    title: "Oskelbrug2桥面检查",
    days: [-1, 2],
    hours: ["09:30", "16:30"],
    road: ["Oskelbrug2"],
    lanes: "1",
    text: "全桥封闭检查，夜间恢复通行。",
    detour: "Oskeltunnel",
  },
  {
    title: "站前大道管线施工",
    days: [-11, 49],
    hours: ["00:00", "24:00"],
    road: ["站前大道汀兰路口", "站前大道棠溪路口"],
    lanes: "5",
    text: "半幅封闭，双向借道通行。",
    detour: "南汀大道",
  },
  {
    title: "柳桥路公交专用道",
    days: [-120],
    hours: ["07:00", "09:00"],
    road: ["柳桥路"],
    lanes: null,
    text: "早高峰期间其他车辆不得驶入公交专用道。",
    detour: null,
  },
  {
    title: "桂枝街路灯检修",
    days: [0, 0],
    hours: ["00:00", "24:00"],
    road: ["桂枝街200号"],
    lanes: "2",
    text: "一条车道停放检修车，今天完工。",
    detour: null,
    district: "云桥区",
  },
] as const;

const ends = works.flatMap(({ days: [first, last] }) => (last === undefined ? [] : [first, last]));
const begin = Math.min(...ends);
const roundLength = Math.max(...ends) - begin + 1;

const firstDayOf = keep("roadWorks", () => new Map([["firstDay", toDayText()]]));

/** When all works are over, they happen again: how often they have, and how many days ago the present round's first day was. */
export function roundOf(world: World) {
  const age = daysBetween(String(firstDayOf(world).get("firstDay")), toDayText());
  const round = Math.floor((age - begin) / roundLength);
  return { round, age: age - round * roundLength };
}

/** All works of this round with their days, "yyyy-MM-dd". What has no last day has begun in the first round. */
export function worksOf(world: World) {
  const { round, age } = roundOf(world);
  return works.map(({ days: [first, last], ...work }) => ({
    ...work,
    first: toDayText(first - age - (last === undefined ? round * roundLength : 0)),
    last: last === undefined ? null : toDayText(last - age),
  }));
}

export type Work = ReturnType<typeof worksOf>[number];

/** What is going on there on a day. */
export const worksOn = (world: World, day: string) =>
  worksOf(world).filter(({ first, last }) => first <= day && (last === null || last >= day));

/** The days of a work as the news write them: "1月3日至1月6日". */
export function periodOf(world: World, title: string) {
  const { first = "", last } = worksOf(world).find((work) => work.title === title) ?? {};
  return last ? `${toMonthDay(first)}至${toMonthDay(last)}` : toMonthDay(first);
}
