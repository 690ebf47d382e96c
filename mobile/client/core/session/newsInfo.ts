// The news of a service, per user and city.
import * as LocalRecordStore from "../LocalRecordStore";
import { LocalNewsInfo } from "../local/LocalNewsInfo";
import { serviceKey } from "./serviceKey";

export function loadNewsInfo(service: string) {
  const key = serviceKey(service);
  return key && LocalRecordStore.load(LocalNewsInfo, key);
}

export function saveNewsInfo(service: string, news: LocalNewsInfo) {
  const key = serviceKey(service);
  news.lastModified = new Date();
  return key !== null && LocalRecordStore.save(LocalNewsInfo, news, key);
}
