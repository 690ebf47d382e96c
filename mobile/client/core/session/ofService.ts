// What a service keeps for the user in the current city. Without all three there is nothing to keep.
import * as LocalRecordStore from "../LocalRecordStore";
import type { LocalCityKey } from "../local/LocalCityKey";
import { orgName } from "../MobileConstants";
import { getCurrentCity } from "./city";
import { user } from "./user";

type Kind<T> = LocalRecordStore.MyJSONSerializable<T, [key: Partial<LocalCityKey>]>;

function keyOf(service: string) {
  const city = getCurrentCity();
  if (!city?.trim() || !service.trim() || !user) return null;
  return { appSource: orgName, city, type: service, userId: String(user.userId) };
}

export function loadOfService<T>(kind: Kind<T>, service: string) {
  const key = keyOf(service);
  return key && LocalRecordStore.load(kind, key);
}

export function saveOfService<T extends { lastModified: Date | null }>(kind: Kind<T>, service: string, record: T) {
  const key = keyOf(service);
  record.lastModified = new Date();
  return key !== null && LocalRecordStore.save(kind, record, key);
}
