// What happens on the roads: works, jams, accidents, and what residents report of them.

import { UploadType } from "../../../mobile/shared/_enum/UploadType";
import { EventPointComment } from "../../../mobile/shared/model/EventPointComment";
import { EventPointReleaseInfo } from "../../../mobile/shared/model/EventPointReleaseInfo";
import { findDistrict, findPoint } from "../../../platform/map/city/addresses";
import { speeds } from "../../../platform/map/city/speeds";
import { findAccount } from "../../accounts";
import { fromTimeText } from "../../cityTime";
import { deleteFile } from "../../files";
import { people } from "../../people";
import { keep, nextId, type World } from "../../World";
import { worksOf } from "../xxgz/works";
import content from "./events.json";
import { hourAt, roadHourOf } from "./roadHour";

export interface RoadEvent {
  event: EventPointReleaseInfo;
  /** The newest first. */
  comments: EventPointComment[];
  likes: number;
  /** Phones that have liked it since. */
  likedBy: string[];
  shares: number;
  /** Its place in events.json; none for what a resident has reported. */
  sample?: number;
  /** What tells his report from all others. */
  report?: string;
}

/** An event as it lies in events.json. */
interface Line {
  kind: string;
  at: string;
  name?: string;
  text: string;
  /** From and to, counted from now. Works lie in a table of their own, by name. */
  minutes?: number[];
  /** Only while the street is slow. */
  rush?: boolean;
  picture?: string;
  views?: number;
  voice?: string;
  likes: number;
  shares: number;
  comments: [minute: number, writer: string, text: string][];
}

const lines = content.events as unknown as Line[];

const MINUTE = 60_000;
const DAY = 24 * 60 * MINUTE;
const KEPT = 7 * DAY;
const SLOW = 22; // km/h

/** What users can't report comes from the traffic police. */
const codes: Record<string, number> = { 管制: 1, 突发: 6 };
const codeOf = (kind: string) => codes[kind] ?? UploadType.values.find(({ name }) => name === kind)?.code ?? null;

/** The picture ids of an event are drawn here, or name the file of a report. */
const picBaseUrl = "road";

/** The newest last; what is over stays for a week, for the drives of its day. */
export const roadEventsOf = keep<RoadEvent[]>("roadEvents", (world) => lines.map((_, sample) => happen(world, sample)));

/** Lets everybody see an event. It gets its number and its district here. */
export function publish(world: World, values: Partial<EventPointReleaseInfo>, report?: string) {
  const event = toEvent(world, values);
  roadEventsOf(world).push({ event, comments: [], likes: 0, likedBy: [], shares: 0, ...(report && { report }) });
  return event;
}

function toEvent(world: World, values: Partial<EventPointReleaseInfo>) {
  const event = EventPointReleaseInfo.of({ picBaseUrl, picids: [], ...values, eventId: String(nextId(world)) });
  const { lng = Number.NaN, lat = Number.NaN } = event.getBMapPoint() ?? {};
  event.district ??= findDistrict([lng, lat])?.name ?? null;
  return event;
}

/** An event of the sample city, beginning as long ago as its line says. */
function happen(world: World, sample: number): RoadEvent {
  const line = lines[sample] as Line;
  const { kind, at, name = at, text, picture, views = picture ? 1 : 0, voice, likes, shares } = line;
  const point = findPoint(at);
  const event = toEvent(world, {
    type: codeOf(kind),
    eventName: name,
    eventContent: text,
    point: point ? `${point.lng},${point.lat}` : null,
    picids: voice ? [voice] : Array.from({ length: views }, (_, view) => `${picture}-${view + 1}`),
    ...timesOf(world, line),
  });
  const comments = line.comments.map(([minute, writer, content], index) => {
    const user = findAccount(world, people.find(({ name }) => name === writer)?.phoneNo ?? null)?.user;
    const time = new Date(Date.now() + minute * MINUTE);
    const userId = String(user?.userId ?? `0${index}`);
    const commentId = `${event.eventId}_${userId}_${time.getTime()}`;
    return EventPointComment.of({ commentId, content, time, userId, phoneNo: maskPhoneNo(user?.phoneNo ?? writer) });
  });
  return { event, comments, likes, likedBy: [], shares, sample };
}

function timesOf(world: World, { minutes, name }: Line) {
  const [from, to] = minutes?.map((minute) => new Date(Date.now() + minute * MINUTE)) ?? [];
  if (from) return { startTime: from, endTime: to ?? null };
  const { first, last } = worksOf(world).find(({ title }) => title === name) ?? {};
  return {
    startTime: first ? fromTimeText(`${first} 00:00:00`) : null,
    endTime: last ? fromTimeText(`${last} 23:59:59`) : null,
  };
}

/** Masking it again changes nothing. */
export const maskPhoneNo = (phoneNo: string | null) =>
  phoneNo ? `${phoneNo.slice(0, 3)}****${phoneNo.slice(-4)}` : null;

/** So that the roads are never without events, those of the sample city happen again when they are over. */
function renewEvents(world: World) {
  const events = roadEventsOf(world);
  for (const [sample, line] of lines.entries()) {
    const last = events.findLast((event) => event.sample === sample);
    const { startTime, endTime } = timesOf(world, line);
    const isNow = Number(startTime) <= Date.now() && Date.now() < Number(endTime);
    if (isNow && (!last || isOver(last))) events.push(happen(world, sample));
  }
  for (let i = events.length - 1; i >= 0; i--) {
    const entry = events[i] as RoadEvent;
    if (!isOver(entry, KEPT)) continue;
    // Those of the sample city are drawn
    if (entry.sample === undefined) for (const id of entry.event.picids ?? []) deleteFile(world, id);
    events.splice(i, 1);
  }
}

/** What the phones show now. */
export function currentEvents(world: World) {
  renewEvents(world);
  const hour = roadHourOf(world);
  return roadEventsOf(world)
    .filter((event) => !isOver(event) && isTrueAt(hour, event))
    .map(({ event }) => event);
}

/** What has happened on a day, "yyyy-MM-dd", until now. */
export function eventsOfDay(world: World, day: string) {
  const start = Number(fromTimeText(`${day} 00:00:00`));
  const now = Date.now();
  renewEvents(world);
  return roadEventsOf(world)
    .filter((entry) => {
      const from = Number(entry.event.startTime);
      const to = Number(entry.event.endTime ?? now);
      return from <= now && from < start + DAY && to >= start && isTrueAt(hourAt(from), entry);
    })
    .map(({ event }) => event);
}

/** Some jams are there only while their street is slow. */
function isTrueAt(hour: number, { sample }: RoadEvent) {
  const { rush, at } = lines[sample ?? -1] ?? {};
  return !rush || slowStreets(hour).some((street) => at?.startsWith(street));
}

const isOver = ({ event }: RoadEvent, since = 0) =>
  event.endTime !== null && Number(event.endTime) + since < Date.now();

const known = new Map<number, string[]>();

function slowStreets(hour: number) {
  const slow = known.get(hour) ?? [
    ...new Set(speeds(hour).flatMap(({ street, speed }) => (speed <= SLOW ? [street] : []))),
  ];
  known.set(hour, slow);
  return slow;
}
