import type { TraffRecord } from "../../shared/model/TraffRecord";

/** The number that a text holds; blank and unreadable ones count nothing. */
const toNumber = (text: string | null | undefined) => Number(text?.trim() || 0) || 0;

/** Penalty points, fines and late fees of violations; the money in fen. */
export function sumUp(violations: readonly Partial<Pick<TraffRecord, "wfjfs" | "fkje" | "znj">>[]) {
  const sum = (name: "wfjfs" | "fkje" | "znj") =>
    violations.reduce((sum, violation) => sum + toNumber(violation[name]), 0);
  return { points: sum("wfjfs"), fines: sum("fkje"), lateFees: sum("znj") };
}
