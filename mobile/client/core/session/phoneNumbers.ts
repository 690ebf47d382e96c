// Whose the numbers are under which the phone keeps what belongs to its users. Numbers pass on, and people get new ones.
import { SimpleEvent } from "../../../../sdk/SimpleEvent";
import * as LocalRecordStore from "../LocalRecordStore";
import { GesturePasswordInfo, GesturePasswordList } from "../local/GesturePasswordList";

/** Tells whose number has passed on, by his user id: what an area keeps of him elsewhere goes, too. */
export const numberPassed = new SimpleEvent<number>();

const load = () => LocalRecordStore.load(GesturePasswordList) ?? new GesturePasswordList();

/**
 * The number is this user's. What lies under it and was another one's goes; what is his comes along from his former number,
 * which this answers.
 */
export function takeNumber(userId: number, phoneNo: string) {
  const list = load();
  const entries = list.gesturePasswordList;
  const there = entries.find((entry) => entry.phoneNo === phoneNo);
  if (there?.userId === userId) return;

  const own = entries.find((entry) => entry.userId === userId);
  const former = own?.phoneNo;
  // A digest holds for the number that it was made with, which then stands behind it
  if (former && own.gesturePassword?.length === 1) own.gesturePassword.push(former);
  // Earlier versions didn't say whose a lock is: then it is his who comes with the number
  const entry = own ?? (there?.userId ? undefined : there) ?? new GesturePasswordInfo();
  list.gesturePasswordList = entries.filter((other) => other !== own && other.phoneNo !== phoneNo);
  list.gesturePasswordList.push(Object.assign(entry, { userId, phoneNo }));
  LocalRecordStore.save(GesturePasswordList, list);
  if (there?.userId) drop(there.userId, phoneNo);
  if (former) LocalRecordStore.moveNumber(former, phoneNo);
  return former;
}

/** The user's account is closed. */
export function leaveNumber(userId: number, phoneNo: string) {
  const list = load();
  list.gesturePasswordList = list.gesturePasswordList.filter((entry) => entry.phoneNo !== phoneNo);
  LocalRecordStore.save(GesturePasswordList, list);
  drop(userId, phoneNo);
}

function drop(userId: number, phoneNo: string) {
  LocalRecordStore.moveNumber(phoneNo);
  numberPassed.fire(userId);
}
