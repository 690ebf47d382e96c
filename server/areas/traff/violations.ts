import { TraffRecord } from "../../../mobile/shared/model/TraffRecord";
import { WflxEnum } from "../../../mobile/shared/model/WflxEnum";
import { city } from "../../../platform/map/city/city";
import { edition } from "../../../settings.json";
import { findCity } from "../../cities";
import { past, toTimeText } from "../../cityTime";
import { people, vehicles } from "../../people";
import { keep } from "../../World";
import { offences } from "./offences.json";
import content from "./open.json";

/** A violation as it lies in open.json; its day counts from today. */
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
  decided?: [day: number, time: string] | (string | number)[];
  late?: number;
  officer?: string;
  /** Where another city has seen it. */
  region?: string;
  photo?: string;
}

const open: Line[] = content.open;

function toRecord({ plate, day, time, at, code, state, book, decided, late = 0, officer, region }: Line) {
  const offence = offences.find((offence) => offence.code === code);
  if (!offence) throw new Error(`There is no offence ${code}`);
  const wfsj = past(-day, time);
  const regionCode = region ?? edition.regionCode;
  const name = findCity(regionCode)?.city ?? "";
  const squad = book?.slice(0, 6) ?? `${regionCode}01`;
  const driver = people.find(
    ({ licence }) => licence && licence.jszh === vehicles.find(({ hphm }) => hphm === plate)?.jszh,
  );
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
    // An officer has decided on it, or only a camera has seen it
    ...(book && decided
      ? {
          jdsbh: book,
          clsj: past(-Number(decided[0]), String(decided[1])),
          zqmj: officer ?? null,
          dsr: driver?.name ?? null,
          zjhm: driver?.licence?.jszh ?? null,
        }
      : { xh: `${regionCode}${wfsj.slice(2).replace(/\D/g, "")}` }),
  });
}

/** Those of vehicles and those of drivers, the newest of each vehicle first. */
export const violationsOf = keep<TraffRecord[]>("violations", () => open.map(toRecord));

/** Whether a violation's photo is "small" or there is "none". */
export const photoOf = ({ hphm, wfsj }: TraffRecord) =>
  open.find(({ plate, time }) => plate === hphm && wfsj?.includes(` ${time}`))?.photo;

const pick = <T>(list: readonly T[]) => list[Math.floor(Math.random() * list.length)] as T;

/** A vehicle has just been seen by one of the city's cameras. */
export const createViolation = (hphm: string) =>
  toRecord({
    plate: hphm,
    day: 0,
    time: toTimeText().slice(11, 16),
    at: pick(city.places.filter(({ kind }) => kind === "camera")).name,
    code: pick(["1208", "1345", "1301"]),
    state: WflxEnum.非现场违法事实.code,
  });
