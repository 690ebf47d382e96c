// Where 林小路 has driven of late.
import { MyRoadLineInfo } from "../../../mobile/shared/model/cb/MyRoadLineInfo";
import { LinePoint } from "../../../mobile/shared/model/LinePoint";
import { distance } from "../../../mobile/shared/SharedUtil";
import { findPoint } from "../../../platform/map/city/addresses";
import { city, type Position } from "../../../platform/map/city/city";
import { edition } from "../../../settings.json";
import { findAccount } from "../../accounts";
import { fromTimeText, past, toTimeText } from "../../cityTime";
import type { World } from "../../World";
import { findWay, type Place } from "./findWay";
import { hourAt } from "./roadHour";

interface Line {
  /** Minutes ago, or days ago and the time. */
  began: number | [days: number, time: string];
  /** Crossings, or a road that leads to the city's border. */
  from: string;
  to: string;
  /** The phone's battery was empty before the end. */
  isOpen?: true;
  /** Nobody has looked up the streets yet. */
  isUnnamed?: true;
  /** The car was only parked anew. */
  isShort?: true;
}

/** The oldest first. */
const lines: Line[] = [
  { began: [12, "18:05"], from: "南汀大道汀兰路口", to: "书院路东岭路口" },
  { began: [9, "07:48"], from: "书院路东岭路口", to: "南汀大道荇菜街口", isUnnamed: true },
  { began: [8, "18:20"], from: "南汀大道汀兰路口", to: "书院路东岭路口" },
  { began: [7, "08:03"], from: "东岭路书院路口", to: "云台大道东麓路口" },
  { began: [6, "14:20"], from: "沙浦快速路仓前街口", to: "环城南路禾场街口" },
  { began: [5, "09:30"], from: "滨江东路云桥路口", to: "望川公路" },
  { began: [5, "16:05"], from: "望川公路", to: "滨江东路书声街口" },
  { began: [2, "19:40"], from: "书院路东岭路口", to: "书院路梨园街口", isShort: true },
  { began: [1, "07:51"], from: "书院路东岭路口", to: "站前大道汀兰路口" },
  { began: [1, "18:12"], from: "南汀大道汀兰路口", to: "书院路东岭路口", isOpen: true },
  { began: 308, from: "滨江西路柳桥路口", to: "东岭路书院路口" },
  { began: 188, from: "云桥路滨江东路口", to: "云台大道东麓路口" },
  { began: 17, from: "东岭路船坊街口", to: "青屏路枫林街口" },
];

function positionOf(address: string): Position {
  const road = city.streets.find(({ name }) => name === address);
  const { lng, lat } = findPoint(address) ?? { lng: 0, lat: 0 };
  return road?.line.at(-1) ?? [lng, lat];
}

const known = new Map<string, Place[]>();

/** They are the same in all worlds, and take a moment to be found. */
function placesOf({ from, to, isShort }: Line, hour: number) {
  const key = `${from} ${to} ${hour}`;
  const places = known.get(key) ?? findWay(positionOf(from), positionOf(to), hour);
  known.set(key, places);
  return isShort ? places.slice(0, 2) : places;
}

/** By user id, and by name. */
export function firstDrives(world: World) {
  const userId = findAccount(world, "13800010086")?.user.userId;
  const drives = new Map<string, MyRoadLineInfo>();
  if (!userId) return new Map();
  const counts = new Map<string, number>();
  for (const line of lines) {
    const { began } = line;
    const start = Number(typeof began === "number" ? Date.now() - began * 60_000 : fromTimeText(past(...began)));
    const day = toTimeText(start).slice(0, 10).replaceAll("-", "");
    const count = (counts.get(day) ?? 0) + 1;
    counts.set(day, count);
    const lineId = `${userId}_${day}_${String(count).padStart(4, "0")}`;
    drives.set(lineId, toDrive(lineId, line, start));
  }
  return new Map([[userId, drives]]);
}

function toDrive(lineId: string, line: Line, start: number) {
  const places = placesOf(line, hourAt(start));
  const [first, last] = [places[0], places.at(-1)] as [Place, Place];
  const metres = places.map(({ position }, i) => (i ? distance(...(places[i - 1] as Place).position, ...position) : 0));
  const end = new Date(start + last.seconds * 1000);
  const drive = MyRoadLineInfo.of({
    lineId,
    deptName: edition.orgName,
    distance: String(metres.reduce((sum, way) => sum + way, 0)),
    startStreet: line.isUnnamed ? null : first.street,
    endStreet: line.isUnnamed || line.isOpen ? null : last.street,
    startTime: new Date(start),
    endTime: line.isOpen ? null : end,
    totalTime: String(last.seconds),
    lastModified: end,
  });
  drive.setPointList(
    places.map(({ position, seconds, speed, heading }) => {
      const time = new Date(start + seconds * 1000);
      const [longitude, latitude] = position.map((degrees) => Number(degrees.toFixed(6))) as Position;
      const measured = { speed: Number(speed.toFixed(1)), heading: Math.round(heading), accuracy: 10 };
      return LinePoint.of({ ...measured, longitude, latitude, timestamp: time, lastModified: time });
    }),
  );
  drive.linePoints = drive.attachedEvents = null;
  return drive;
}
