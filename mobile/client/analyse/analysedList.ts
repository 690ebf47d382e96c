import type { WfxwDetailInfo } from "../../shared/model/WfxwDetailInfo";
import { slot } from "../core/MyFactoryImpl";
import { AnalysePlace } from "../core/places";
import * as UsageStats from "../core/UsageStats";
import type { PhoneView } from "../core/ui/PhoneView";
import type { HistoryOf } from "../traff/history";
import { type Group, historyList } from "../traff/historyList";
import { leftOfKind, pastOfKind } from "./history";

/** The histories that the user has seen, until the app ends. */
const histories = slot<Map<string, readonly Group[]>>("histories");

/** The past violations for the analysis, where a kind leads to its own list. */
export function analysedList(screen: PhoneView, of: HistoryOf | undefined, label: string, above?: () => unknown) {
  const known = histories.get() ?? new Map();
  histories.put(known);
  const open = (violations: readonly WfxwDetailInfo[]) => {
    UsageStats.trackEvent("历史违法分析", "onclick", label);
    leftOfKind.take();
    pastOfKind.put(violations);
    screen.goTo(new AnalysePlace("SetupWfxwListView"));
  };
  return historyList(screen, of, { open, known, ...(above && { above }) });
}
