import { integer, record, text } from "../wire";
import { SortStatus } from "./SortStatus";

/** A question of the knowledge base with its answer. */
export class Knowledge extends record("com.ketrel.mobile.shared.model.Knowledge/34909431", {
  /** Foreign markup. */
  answer: text,
  id: integer,
  problem: text,
  spare1: integer,
  /** A `SortStatus`. */
  sortStatus: integer,
  /** The heading under which it is listed. */
  type: text,
}) {
  override sortStatus: number | null = SortStatus.正常;
}
