// The store as the app's start opens it, for the console.
import * as LocalRecordStore from "../../mobile/client/core/LocalRecordStore";
import { GesturePasswordInfo, GesturePasswordList } from "../../mobile/client/core/local/GesturePasswordList";
import { LocalUserInfo } from "../../mobile/client/core/local/LocalUserInfo";

const operations = {
  /** Remembers a login, or a logout when there is no phone number. */
  logIn: (phoneno: string | null) =>
    LocalRecordStore.save(LocalUserInfo, Object.assign(new LocalUserInfo(), { phoneno })),
  whoIsIn: () => LocalRecordStore.load(LocalUserInfo)?.phoneno,
  lock(pattern: string) {
    const lock = Object.assign(new GesturePasswordInfo(), { gesturePassword: [pattern] });
    const locks = Object.assign(new GesturePasswordList(), { gesturePasswordList: [lock] });
    return LocalRecordStore.save(GesturePasswordList, locks);
  },
  pattern: () => LocalRecordStore.load(GesturePasswordList)?.gesturePasswordList[0]?.gesturePassword?.[0],
};

declare global {
  var store: Promise<typeof operations>;
}

globalThis.store = LocalRecordStore.open().then(() => operations);
