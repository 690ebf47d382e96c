// The messages that the server pushed for a service, per user and city.
import * as LocalRecordStore from "../LocalRecordStore";
import { LocalPushMsgInfoStore } from "../local/LocalPushMsgInfoStore";
import { serviceKey } from "./serviceKey";

export function loadPushMsgInfo(service: string) {
  const key = serviceKey(service);
  return key && LocalRecordStore.load(LocalPushMsgInfoStore, key);
}

export function savePushMsgInfo(service: string, messages: LocalPushMsgInfoStore) {
  const key = serviceKey(service);
  messages.lastModified = new Date();
  return key !== null && LocalRecordStore.save(LocalPushMsgInfoStore, messages, key);
}
