import type { QuerySurveilRequest } from "../../shared/model/QuerySurveilRequest";
import * as LocalRecordStore from "../core/LocalRecordStore";
import { lastQuery } from "./lastQuery";
import { loadTraffSummary } from "./vehicleSummary";

/** The last violation query made on this phone, if it was this user's; guests share theirs. */
export function loadLastQuery() {
  const last = LocalRecordStore.load(lastQuery);
  return loadTraffSummary()?.summarys.some(({ hphm }) => hphm === last?.hphm) ? last : null;
}

export function saveLastQuery(request: QuerySurveilRequest) {
  request.lastModified = new Date();
  LocalRecordStore.save(lastQuery, request);
  return request;
}
