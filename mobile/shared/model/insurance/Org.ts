import { anything, date, double, listOf, plainLong, record, text } from "../../wire";
import { Service } from "./Service";

/** An insurance store. */
export class Org extends record("com.ketrel.mobile.shared.model.insurance.Org/1030415344", {
  address: text,
  contents: text,
  createtime: date,
  id: plainLong,
  isEntity: text,
  isValid: text,
  lastModified: date,
  lastOpenAppTime: date,
  latitude: double,
  longitude: double,
  managerList: listOf(anything),
  mediaList: listOf(anything),
  mediapaths: text,
  name: text,
  services: listOf(() => Service),
  updatetime: date,
}) {}
