import { listOf, record, text } from "../../wire";
import { CollectPoint } from "./CollectPoint";

/** Asks for the road events of a day along a route. */
export class CollectPointsRequest extends record("com.ketrel.mobile.shared.model.cb.CollectPointsRequest/819788780", {
  /** The app's source name. */
  deptName: text,
  points: listOf(() => CollectPoint),
}) {}
