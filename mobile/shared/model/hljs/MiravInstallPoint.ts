import { date, record, text } from "../../wire";

/** A workshop that installs the mirror. */
export class MiravInstallPoint extends record("com.ketrel.mobile.shared.model.hljs.MiravInstallPoint/197731509", {
  cityId: text,
  /** What owners type to confirm the installation. */
  code: text,
  lastModified: date,
  latitude: text,
  /** Street address. */
  locationName: text,
  longitude: text,
  name: text,
  optUser: text,
  phone: text,
  provinceId: text,
  updateTime: date,
  /** Working hours, in one or more lines. */
  workTime: text,
}) {}
