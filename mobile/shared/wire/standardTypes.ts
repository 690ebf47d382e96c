import { standardTypes as names } from "../../../settings.json";

/** Signatures of the types that are not our own. A signature is a type's name and a number fixed for its form. */
export const types = {
  text: `${names.text}/2004016611`,
  integer: `${names["boxed 32-bit integer"]}/3438268394`,
  boolean: `${names["boxed boolean"]}/476441737`,
  long: `${names["boxed 64-bit integer"]}/4227064769`,
  double: `${names["boxed double"]}/858496421`,
  decimal: `${names["decimal number"]}/8151472`,

  date: `${names.date}/3385151746`,
  dayDate: `${names["day date"]}/730999118`,
  timeOfDay: `${names["time of day"]}/1816797103`,
  timestamp: `${names.timestamp}/3040052672`,
  dateRecord: `${names["date record"]}/3375188634`,

  /** Stands in parameter lists only. */
  list: names["list interface (parameter lists only, no number)"],
  arrayList: `${names["array list"]}/4159755760`,
  arrayViewList: `${names["array view list"]}/2507071751`,
  emptyList: `${names["empty list"]}/4157118744`,
  oneElementList: `${names["one-element list"]}/1586180994`,
  linkedList: `${names["linked list"]}/3953877921`,
  stack: `${names.stack}/1346942793`,
  vector: `${names.vector}/3057315478`,
  recordArrayList: `${names.sdkRoot}.client.code.RecordArrayList/1760376753`,

  hashMap: `${names["hash map"]}/1797211028`,
  linkedHashMap: `${names["linked hash map"]}/3008245022`,
  identityMap: `${names["identity map"]}/1839153020`,
  sortedMap: `${names["sorted map"]}/1493889780`,
  emptyMap: `${names["empty map"]}/4174664486`,

  byteArray: `${names["byte array"]}/3308590456`,
  textArray: `${names["text array"]}/2600011424`,
  integerArray: `${names["boxed-integer array"]}/1574882222`,

  webTransException: `${names.sdkRoot}.share.WebTransException/96705593`,
  incompatibleServiceException: `${names["incompatible-service exception"]}/3936916533`,
  tokenException: `${names["token exception"]}/2345075298`,
} as const;

/** Arrays of maps, whichever kind of map they were declared with. */
export const mapArrays: readonly string[] = [
  `${names["array of the abstract map base"]}/793369879`,
  `${names["hash-map array"]}/1665718734`,
  `${names["identity-map array"]}/2145185757`,
  `${names["linked-hash-map array"]}/3261192069`,
  `${names["array of the map interface"]}/1931242982`,
  `${names["array of the sorted-map interface"]}/4128485282`,
  `${names["sorted-map array"]}/317516023`,
];
