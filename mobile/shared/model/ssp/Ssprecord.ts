import { signatureNumbers } from "../../../../settings.json";
import { date, longId, record, text } from "../../wire";

const name = "com.ketrel.mobile.shared.model.ssp.Ssprecord";

/** A traffic violation that the user has reported. */
export class Ssprecord extends record(`${name}/${signatureNumbers[name]}`, {
  /** Plate number. */
  carNum: text,
  /** "yyyy-MM-dd HH:mm:ss". */
  gatherTime: text,
  id: longId,
  lastModified: date,
  offer: text,
  photoLoc1: longId,
  photoid1: longId,
  photoid2: longId,
  photoid3: longId,
  /** The road's name. */
  rname: text,
  rparentid: text,
  type: text,
  /** How far the review has come; a reason may follow after "，". */
  typename: text,
}) {}
