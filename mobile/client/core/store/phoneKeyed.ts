// Records that the phone keeps for each of its users, told apart by his phone number.
import * as LocalRecordStore from "../LocalRecordStore";
import * as MySession from "../MySession";

type Kind<T> = LocalRecordStore.MyJSONSerializable<T, [phoneno: string]>;

/** The storage keys of records with this name, one for each user. */
/* @__NO_SIDE_EFFECTS__ */
export const phoneKeyed = (recordName: string) => (phoneno: string) => `${recordName}.${JSON.stringify({ phoneno })}`;

/** The logged-in user's record. */
export function loadOfUser<T>(kind: Kind<T>) {
  const phoneNo = MySession.user?.phoneNo;
  return phoneNo ? LocalRecordStore.load(kind, phoneNo) : null;
}

/** Changes these values in the logged-in user's record, or in a new one. Nothing is kept for a guest. */
export function saveOfUser<T extends { lastModified: Date | null }>(kind: Kind<T>, values: Partial<T>) {
  const phoneNo = MySession.user?.phoneNo;
  if (!phoneNo) return null;
  const record = Object.assign(LocalRecordStore.load(kind, phoneNo) ?? new kind(), values, {
    lastModified: new Date(),
  });
  LocalRecordStore.save(kind, record, phoneNo);
  return record;
}
