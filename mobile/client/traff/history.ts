// How the lists of violations lead to the past ones.
import type { JszRequest } from "../../shared/model/JszRequest";
import type { QuerySurveilRequest } from "../../shared/model/QuerySurveilRequest";
import { slot } from "../core/MyFactoryImpl";

/** Whose past violations are shown: a vehicle's, or a driving licence's. */
export type HistoryOf = { vehicle: QuerySurveilRequest } | { licence: JszRequest };

/** For the history that the lists of open violations lead to. */
export const historyOf = slot<HistoryOf>("historyOf");

/** What a user without a history lacks. */
export const lacking = slot<"vehicle" | "licence">("lacking");
