import type { QuerySurveilRequest } from "../../shared/model/QuerySurveilRequest";
import * as LocalRecordStore from "../core/LocalRecordStore";
import { lastQuery } from "./lastQuery";

/** The last violation query made on this phone. */
export const loadLastQuery = () => LocalRecordStore.load(lastQuery);

export function saveLastQuery(request: QuerySurveilRequest) {
  request.lastModified = new Date();
  LocalRecordStore.save(lastQuery, request);
  return request;
}
