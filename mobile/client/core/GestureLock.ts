// The gesture lock of whoever uses the app, as the phone remembers it.

import { SimpleEvent } from "../../../sdk/SimpleEvent";
import * as LocalRecordStore from "./LocalRecordStore";
import { GesturePasswordInfo, GesturePasswordList } from "./local/GesturePasswordList";
import * as MyFactoryImpl from "./MyFactoryImpl";
import * as NativeBridge from "./NativeBridge";
import * as firstCall from "./rpc/firstCall";

interface Lock {
  /** The number that the pattern was stored with. The user may have another one by now. */
  phoneNo: string;
  /** In the form in which it is stored. */
  pattern: string[];
}

/** The lock that is on; none where the user has none or has turned it off. */
export let lock: Lock | undefined;

/** While the app waits for the pattern at its start, no address and no step through the history passes. */
export let isClosed = false;

/** From now on its pad can be needed. */
export const turnedOn = new SimpleEvent();

/** The login was opened from the lock, not from the screen before it. */
export const otherIdPage = MyFactoryImpl.slot<true>("otherIdPage");

const load = () => LocalRecordStore.load(GesturePasswordList) ?? new GesturePasswordList();

/** Reads the lock of the user with this phone number. */
export function restore(phoneNo: string) {
  const found = load().gesturePasswordList.find((entry) => entry.phoneNo === phoneNo);
  lock = undefined;
  if (found?.showGesturePassword && found.gesturePassword) turnOn({ phoneNo, pattern: found.gesturePassword });
}

/** Remembers the lock of a phone number, or that it has none, and answers whether that will outlive this run of the app. */
export function store(phoneNo: string, pattern: string[] | null) {
  const list = load();
  const entry = list.gesturePasswordList.find((entry) => entry.phoneNo === phoneNo) ?? new GesturePasswordInfo();
  list.gesturePasswordList = list.gesturePasswordList.filter((entry) => entry.phoneNo !== phoneNo);
  list.gesturePasswordList.push(
    Object.assign(entry, { phoneNo, gesturePassword: pattern, showGesturePassword: pattern !== null }),
  );
  return LocalRecordStore.save(GesturePasswordList, list);
}

export function turnOn(next: Lock) {
  lock = next;
  firstCall.remove();
  turnedOn.fire();
}

export function clear() {
  lock = undefined;
  isClosed = false;
}

/** Lets nobody in at the start before he has drawn the pattern. */
export function close() {
  isClosed = true;
  timesDue++;
}

/** Ends the start. The lock stays on for the next pause. */
export function open() {
  isClosed = false;
}

/** How often a pattern has fallen due, also while nobody was in. */
export let timesDue = 0;
/** Up to which of these times somebody has proved himself. */
let timesSettled = 0;

/** Whether the user, or whomever an answer brings, has to draw his pattern first. */
export const isDue = () => lock !== undefined && timesSettled < timesDue;

/** The user has proved himself. A proof that took long counts only for the time at which it began. */
export function settle(times = timesDue) {
  timesSettled = Math.max(timesSettled, times);
}

/** The app comes back after this many milliseconds in the background. On the road map a driver finds his road. */
export function comeBack(away: number) {
  const isLong = away > (NativeBridge.isProductPhone() ? 600_000 : 10_000);
  if (isLong && MyFactoryImpl.currentPlace()?.area.name !== "LocationPlace") timesDue++;
}
