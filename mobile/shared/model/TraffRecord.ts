import { record, text } from "../wire";

/** A traffic violation. Amounts are in fen. */
export class TraffRecord extends record("com.ketrel.mobile.shared.model.TraffRecords$TraffRecord/2010268337", {
  /** The office that handles it: code and name. */
  cljg: text,
  cljgmc: text,
  /** When it was handled. */
  clsj: text,
  custom: text,
  spare1: text,
  /** Name of the driver or owner. */
  dsr: text,
  /** Fine. */
  fkje: text,
  /** The office that found it: code and name. */
  fxjg: text,
  fxjgmc: text,
  /** Plate number. */
  hphm: text,
  /** Plate type, a code of `Hpzl`. */
  hpzl: text,
  /** Number of the penalty decision. */
  jdsbh: text,
  /** What a payment for it is called, where that isn't the usual code. */
  businessCode: text,
  spare2: text,
  spare3: text,
  spare4: text,
  /** Place. */
  wfdz: text,
  /** Penalty points. */
  wfjfs: text,
  /** A code of `WflxEnum`. */
  wflx: text,
  /** "yyyy-MM-dd HH:mm:ss". */
  wfsj: text,
  /** What was done: code and text. */
  wfxw: text,
  wfxwmc: text,
  /** Number of the camera's record; blank when an officer found the violation. */
  xh: text,
  /** Number of the driving licence. */
  zjhm: text,
  /** Late fee. */
  znj: text,
  /** Officer on duty. */
  zqmj: text,
}) {}
