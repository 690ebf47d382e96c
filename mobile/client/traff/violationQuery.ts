// How the violation screens are opened: by the shortcuts of the services and from one another.
import type { PanelType } from "../../shared/_enum/PanelType";
import type { QuerySurveilRequest } from "../../shared/model/QuerySurveilRequest";
import type { QuerySurveilResponse } from "../../shared/model/QuerySurveilResponse";
import type { TraffRecord } from "../../shared/model/TraffRecord";
import type { WfxwDetailInfo } from "../../shared/model/WfxwDetailInfo";
import { slot } from "../core/MyFactoryImpl";
import type { LeftList } from "../core/ui/PagedList";

/** Which violations the list shows. */
export const panelType = slot<PanelType>("panelType", "untilHome");

/** Whether a decision is looked up and paid for the vehicle or for the licence; nothing when no service led there. */
export const punishBookType = slot<PanelType>("punishBookType", "untilHome");

interface OtherCar {
  request: QuerySurveilRequest;
  /** What the server has just found; the list shows it once, and then asks itself. */
  answer?: QuerySurveilResponse;
}

/** The car that the list is about, where that isn't the user's current one. */
export const otherCar = slot<OtherCar>("otherCar");

/** The settled violations of one kind, for the list. */
export const pastViolations = slot<WfxwDetailInfo[]>("pastViolations");

/** What the answers have brought besides the rows. */
export interface ViolationList {
  /** The rows that are open. */
  opened: Set<TraffRecord>;
  /** Nothing is summed up before an answer has come. */
  isThere: boolean;
  /** The driver's name. */
  driver: string | null;
  /** Type of the vehicle. */
  cllx: string;
  /** What the kind of the settled ones is about. */
  explanation: string;
}

/** The list as the user left it to look at something; without it the list asks anew. */
export const leftViolations = slot<{ rows: LeftList<TraffRecord>; list: ViolationList }>("leftViolations");

/** Prepares the list for the user's vehicle or his licence; nothing of an earlier query stays. */
export function startQuery(type: typeof PanelType.车辆违章 | typeof PanelType.驾驶证违章) {
  otherCar.take();
  leftViolations.take();
  panelType.put(type);
}
