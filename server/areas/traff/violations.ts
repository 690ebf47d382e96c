import type { JszResponse } from "../../../mobile/shared/model/JszResponse";
import { TraffRecord } from "../../../mobile/shared/model/TraffRecord";
import { WflxEnum } from "../../../mobile/shared/model/WflxEnum";
import { city } from "../../../platform/map/city/city";
import { edition } from "../../../settings.json";
import { findCity } from "../../cities";
import { past, toTimeText } from "../../cityTime";
import { people, vehicles } from "../../people";
import { keep, nextId, type World } from "../../World";
import { offences } from "./offences.json";
import content from "./open.json";
import { past as pastLines } from "./past.json";

/** A violation as it lies in open.json and past.json; its day counts from today. */
interface Line {
  plate: string;
  day: number;
  time: string;
  at: string;
  /** One of the offences. */
  code: string;
  /** A `WflxEnum` code. */
  state: string;
  /** Number, day, late fee and officer of the decision, where there is one. */
  book?: string;
  decided?: (string | number)[];
  late?: number;
  officer?: string;
  /** Where another city has seen it. */
  region?: string;
  photo?: string;
  /** When a past one was settled, and whose licence took its points. */
  handled?: (string | number)[];
  driver?: string;
}

const open: Line[] = content.open;

/** Who drove, as far as anybody knows: an officer has met the owner, unless the line names somebody else. */
function findDriver({ plate, book, driver }: Line) {
  if (driver) return people.find(({ name }) => name === driver);
  if (!book) return undefined;
  const owner = vehicles.find(({ hphm }) => hphm === plate)?.jszh;
  return people.find(({ licence }) => licence && licence.jszh === owner);
}

function toRecord(line: Line) {
  const { plate, day, time, at, code, state, book, late = 0, officer, region } = line;
  const offence = offences.find((offence) => offence.code === code);
  if (!offence) throw new Error(`There is no offence ${code}`);
  const wfsj = past(-day, time);
  const regionCode = region ?? edition.regionCode;
  const name = findCity(regionCode)?.city ?? "";
  const squad = book?.slice(0, 6) ?? `${regionCode}01`;
  const driver = findDriver(line);
  const ended = line.decided ?? line.handled;
  return TraffRecord.of({
    hphm: plate,
    hpzl: "02",
    wfxw: code,
    wfxwmc: offence.text,
    wfjfs: String(offence.points),
    fkje: String(offence.fine * 100),
    znj: String(late * 100),
    wflx: state,
    wfdz: at,
    wfsj,
    fxjg: squad,
    fxjgmc: `${name}交警${"一二三四五六七八九"[Number(squad.slice(4)) - 1]}大队`,
    cljg: `${regionCode}00`,
    cljgmc: `${name}交警支队`,
    clsj: ended ? past(-Number(ended[0]), String(ended[1])) : null,
    dsr: driver?.name ?? null,
    zjhm: driver?.licence?.jszh ?? null,
    // An officer has decided on it, or only a camera has seen it
    ...(book ? { jdsbh: book, zqmj: officer ?? null } : { xh: `${regionCode}${wfsj.slice(2).replace(/\D/g, "")}` }),
  });
}

/** Those of vehicles and those of drivers, the newest of each vehicle first. */
export const violationsOf = keep<TraffRecord[]>("violations", () => open.map(toRecord));

/** Those that are settled, the newest of each vehicle first. */
export const pastViolationsOf = keep<TraffRecord[]>("pastViolations", () => (pastLines as Line[]).map(toRecord));

type Serial = Pick<TraffRecord, "xh" | "jdsbh">;

/** The number of the decision, or of the camera's record. */
export const serialOf = ({ xh, jdsbh }: Serial) => jdsbh || xh;

/** An open violation as the city knows it, whatever the app says of it. */
export const findViolation = (world: World, violation: Serial) =>
  violationsOf(world).find((open) => serialOf(open) === serialOf(violation));

/**
 * A violation is paid, or settled without a payment: it leaves all lists for the history. If only a camera had seen it, the
 * licence that is named takes its points.
 */
export function settleViolation(world: World, violation: Serial, licence: JszResponse | undefined) {
  const open = violationsOf(world);
  const settled = findViolation(world, violation);
  if (!settled) return;
  open.splice(open.indexOf(settled), 1);
  const record = TraffRecord.of({ ...settled });
  if (!record.jdsbh) {
    Object.assign(record, { zjhm: licence?.sfzmhm ?? null, dsr: licence?.xm ?? null, clsj: toTimeText() });
    if (licence) licence.ljjf += Number(record.wfjfs);
  }
  pastViolationsOf(world).unshift(record);
}

/** Whether a violation's photo is "small" or there is "none". */
export const photoOf = ({ hphm, wfsj }: TraffRecord) =>
  open.find(({ plate, time }) => plate === hphm && wfsj?.includes(` ${time}`))?.photo;

const pick = <T>(list: readonly T[]) => list[Math.floor(Math.random() * list.length)] as T;

export type Seen = Pick<TraffRecord, "hphm" | "hpzl"> & Partial<TraffRecord>;

/** A vehicle has just been seen by one of the city's cameras, unless the values say more. */
export function createViolation(world: World, values: Seen, code = pick(["1208", "1345", "1301"])) {
  const seen = toRecord({
    plate: String(values.hphm),
    day: 0,
    time: toTimeText().slice(11, 16),
    at: pick(city.places.filter(({ kind }) => kind === "camera")).name,
    code,
    state: WflxEnum.非现场违法事实.code,
  });
  // The time tells only the first day's apart: two cars can be seen in the same minute
  return TraffRecord.of({ ...seen, ...values, xh: `${edition.regionCode}${String(nextId(world)).padStart(12, "0")}` });
}
