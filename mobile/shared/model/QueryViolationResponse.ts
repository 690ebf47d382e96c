import { listOf, record } from "../wire";
import { TraffRecord } from "./TraffRecord";

/** The violations that a query found. */
export class QueryViolationResponse extends record("com.ketrel.mobile.shared.model.QueryViolationResponse/866622458", {
  traffRecords: listOf(() => TraffRecord),
}) {}
