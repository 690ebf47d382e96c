import { integer, long, longId, record, text } from "../wire";

/** A mirror as it is registered by its serial number, with owner and second driver. */
export class QoxMsg extends record("com.ketrel.mobile.shared.model.QoxMsg/2376739858", {
  /** Archive number of the owner's driving licence. */
  dabh: text,
  /** Plate number. */
  hphm: text,
  /** Plate type, a code of `Hpzl`. */
  hpzl: text,
  name: text,
  /** Null as long as the mirror is not registered. */
  id: longId,
  /** Serial number; blank when there is no such mirror. */
  imei: text,
  /** Value and label of a `DictData`. */
  insureCode: text,
  insureName: text,
  /** Number of the owner's driving licence. */
  jszh: text,
  otherDabh: text,
  otherName: text,
  otherJszh: text,
  otherPhone: text,
  phone: text,
  userId: integer,
  spare1: long,
}) {}
