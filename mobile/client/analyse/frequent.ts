import { slot } from "../core/MyFactoryImpl";
import type { LeftList } from "../core/ui/PagedList";

/** A kind of violation, or a place, and how often the police saw something there of late. */
export interface Frequent {
  name: string;
  counts: string;
}

/** Reads them from an answer, where the name stands under a key of its own. */
export const toFrequent = (rows: readonly Map<string | null, string | null>[] | null, name: string): Frequent[] =>
  (rows ?? []).map((row) => ({ name: row.get(name) ?? "", counts: row.get("counts") ?? "" }));

/** The most frequent kinds as the user left them for one of their maps. */
export const leftKinds = slot<LeftList<Frequent>>("leftKinds");

/** The kind that the map shows. */
export const mappedKind = slot<string>("mappedKind");
