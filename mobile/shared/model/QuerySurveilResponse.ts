import { date, one, record, text } from "../wire";
import { JszResponse } from "./JszResponse";
import { QueryViolationResponse } from "./QueryViolationResponse";

/** The violations of a vehicle. */
export class QuerySurveilResponse extends record(
  "com.ketrel.mobile.shared.model.QuerySurveilResponse/3994616674",
  {
    /** Vehicle type. */
    cllx: text,
    createTime: date,
    /** Why the query found nothing; set by the app. */
    errCode: text,
    spare1: text,
    spare2: text,
    jszResponse: one(() => JszResponse),
    /** End of the vehicle's inspection; the app sets it to "yyyy-MM-dd HH:mm:ss". */
    yxqzText: text,
  },
  QueryViolationResponse,
) {
  override createTime: Date | null = new Date();
}
