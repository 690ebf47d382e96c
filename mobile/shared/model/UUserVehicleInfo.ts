import { integer, record, text } from "../wire";

/** A vehicle registered to the account. */
export class UUserVehicleInfo extends record("com.ketrel.mobile.shared.model.UUserVehicleInfo/2485637863", {
  registerDate: text,
  spare1: text,
  /** Vehicle identification number. */
  clsbdh: text,
  spare2: text,
  /** Plate number with its prefix. */
  hphm: text,
  /** Plate type, a code of `Hpzl`. */
  hpzl: text,
  id: integer,
  spare3: text,
  /** The owner's driving licence; the user's own vehicles carry the user's. */
  ownerJszh: text,
  spare4: integer,
  spare5: integer,
}) {}
