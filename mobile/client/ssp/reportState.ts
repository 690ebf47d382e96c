import { JBStatus } from "../../shared/_enum/JBStatus";
import type { Ssprecord } from "../../shared/model/ssp/Ssprecord";

const { 待审核, 审核通过, 不通过 } = JBStatus;
const chips = new Map([
  [待审核, "ui-chip_warn"],
  [审核通过, "ui-chip_ok"],
  [不通过, "ui-chip_error"],
]);

function chipFor(text: string) {
  // Where several occur in the text, the last one holds
  const state = JBStatus.values.findLast(({ name }) => text.includes(name));
  return state && chips.get(state);
}

/** The state of a report, and what is to be said about it. */
export function readState({ type, typename, offer }: Pick<Ssprecord, "type" | "typename" | "offer">) {
  const text = typename ?? "";
  const [state = "", reason] = text.split("，");
  const hasReason = reason !== undefined && ["2", "3", "4", "5"].includes(type ?? "");
  if (!hasReason) return { text, chip: chipFor(text) };
  // Where none of the usual reasons fits, the officer has written one
  return { text: state, chip: chipFor(state), reason: type === "5" ? offer : reason };
}
