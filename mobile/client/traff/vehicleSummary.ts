import type { QuerySurveilRequest } from "../../shared/model/QuerySurveilRequest";
import type { QuerySurveilResponse } from "../../shared/model/QuerySurveilResponse";
import * as LocalRecordStore from "../core/LocalRecordStore";
import * as MySession from "../core/MySession";
import { isBlank, isNotBlank } from "../core/util/FieldCheck";
import { sumUp } from "./sumUp";
import { TraffSummary, VehicleSummary } from "./TraffSummary";

/** Guests share the record of the empty number. */
const phoneno = () => MySession.user?.phoneNo ?? "";

export const loadTraffSummary = () => LocalRecordStore.load(TraffSummary, phoneno());

/** Keeps what a query has found for a vehicle. */
export function saveTraffSummary({ hphm }: QuerySurveilRequest, { traffRecords, yxqzText }: QuerySurveilResponse) {
  const summary = loadTraffSummary() ?? new TraffSummary();
  let vehicle = summary.summarys.find((known) => known.hphm === hphm);
  if (!vehicle) {
    vehicle = new VehicleSummary();
    summary.summarys.push(vehicle);
  }
  const records = traffRecords ?? [];
  // Who was stopped by an officer has got his points already, and only he can be late
  const seenByCamera = records.filter(({ xh }) => isNotBlank(xh));
  const stopped = records.filter(({ xh }) => isBlank(xh));
  const amount = (sumUp(records).fines + sumUp(stopped).lateFees) / 100;
  const score = sumUp(seenByCamera).points;
  const lastModified = new Date();
  Object.assign(vehicle, { amount, count: records.length, score, hphm, yxqz: yxqzText, lastModified });
  summary.lastModified = lastModified;
  LocalRecordStore.save(TraffSummary, summary, phoneno());
  return summary;
}
