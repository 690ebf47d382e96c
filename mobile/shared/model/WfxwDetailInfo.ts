import { record, text } from "../wire";

/** A violation as the analysis of a vehicle's or driver's history shows it. */
export class WfxwDetailInfo extends record("com.ketrel.mobile.shared.model.WfxwDetailInfo/2181727057", {
  /** Number of the penalty decision or of the camera's record; begins with the code of its city. */
  bh: text,
  /** When it was handled. */
  clsj: text,
  /** Fine in yuan. */
  fkje: text,
  /** Plate number. */
  hphm: text,
  /** Plate type, a code of `Hpzl`. */
  hpzl: text,
  /** The violation type under which it is grouped. */
  lbmc: text,
  /** Place. */
  wfdz: text,
  /** Penalty points. */
  wfjfs: text,
  /** A code of `WflxEnum`. */
  wflx: text,
  /** What was done. */
  wfnr: text,
  /** Begins with "yyyy-MM-dd HH:mm". */
  wfsj: text,
  /** Code of what was done. */
  wfxw: text,
}) {}
