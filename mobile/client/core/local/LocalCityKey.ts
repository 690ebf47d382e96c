import { date, encode, jsonRecord, text } from "../store/JsonRecordFactory";

/** What a record belongs to: a city, a user, a service. Only what tells the records apart is set. */
export class LocalCityKey extends jsonRecord({
  appSource: text,
  city: text,
  type: text,
  userId: text,
  lastModified: date,
}) {}

/** The storage keys of records with this name, one for each city, user or service. */
/* @__NO_SIDE_EFFECTS__ */
export const cityKeyed = (recordName: string) => (key: Partial<LocalCityKey>) =>
  `${recordName}.${encode(LocalCityKey, key)}`;
