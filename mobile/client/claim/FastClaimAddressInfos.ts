import { date, jsonRecord, number, recordsOf, text } from "../core/store/JsonRecordFactory";

/** A place where a minor accident is settled. */
export class FastClaimAddress extends jsonRecord({
  /** Kilometres from the phone; known only while the list is shown. */
  distance: number,
  latitude: number,
  longitude: number,
  code: number,
  name: text,
  /** The address. */
  placeName: text,
  telNo: text,
  lastModified: date,
}) {}

/** The places that a user was last told of. */
export class FastClaimAddressInfos extends jsonRecord({
  lastModified: date,
  fastClaimAddressList: recordsOf(FastClaimAddress),
}) {
  /** By the user's id and what was asked for: "2" unless told otherwise. */
  static readonly storageKey = (userId: number | null, query = "2") =>
    `FastClaimAddressInfos${userId}${query}.{"fastClaimAddressList":[]}`;
}
