import { JBStatus } from "../../shared/_enum/JBStatus";
import type { Ssprecord } from "../../shared/model/ssp/Ssprecord";

const { 待审核, 审核通过, 不通过 } = JBStatus;
const chips = new Map([
  [待审核, "ui-chip_warn"],
  [审核通过, "ui-chip_ok"],
  [不通过, "ui-chip_error"],
]);

/** The state of a report, and what is to be said about it. */
export function readState({ type, typename, offer }: Pick<Ssprecord, "type" | "typename" | "offer">) {
  const [state = "", reason] = typename?.split("，") ?? [];
  const hasReason = reason !== undefined && ["2", "3", "4", "5"].includes(type ?? "");
  const text = hasReason ? state : (typename ?? "");
  // Where several occur in the text, the last one holds
  const known = JBStatus.values.findLast(({ name }) => text.includes(name));
  return { text, chip: known && chips.get(known), reason: hasReason ? (type === "5" ? offer : reason) : undefined };
}
