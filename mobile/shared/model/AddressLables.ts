import { integer, plainDouble, record, text } from "../wire";

/** An office of the traffic police. */
export class AddressLables extends record("com.ketrel.mobile.shared.model.AddressLables/2070386691", {
  address: text,
  spare1: integer,
  lat: plainDouble,
  lng: plainDouble,
  spare2: plainDouble,
  spare3: plainDouble,
  spare4: text,
  title: text,
  spare5: text,
}) {}
