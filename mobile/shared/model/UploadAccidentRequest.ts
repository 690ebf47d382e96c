import { double, record, text } from "../wire";

/** Reports an accident or calls for help on the road. */
export class UploadAccidentRequest extends record("com.ketrel.mobile.shared.model.UploadAccidentRequest/3584403551", {
  /** Plate number. */
  hphm: text,
  spare1: text,
  /** Plate type, a code of `Hpzl`. */
  hpzl: text,
  /** Vehicle identification number. */
  clsbdh: text,
  lat: double,
  lng: double,
  spare2: text,
  address: text,
  /** The user's phone number, twice. */
  phoneNo: text,
  telNo: text,
  spare3: text,
}) {}
