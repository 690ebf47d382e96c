// What the screens about past violations hand on to each other.
import type { WfxwDetailInfo } from "../../shared/model/WfxwDetailInfo";
import { slot } from "../core/MyFactoryImpl";
import { AnalysePlace } from "../core/places";
import type { LeftList } from "../core/ui/PagedList";
import type { HistoryOf } from "../traff/history";

/** For the history that the analysis leads to. */
export const analysedHistory = slot<HistoryOf>(AnalysePlace.KEY, "SetupJdcAnalyseView");

/** The past violations of one kind. */
export const pastOfKind = slot<readonly WfxwDetailInfo[]>(AnalysePlace.KEY, "SetupWfxwListView");

/** That list as the user left it. */
export const leftOfKind = slot<{ tab: string; rows: LeftList<WfxwDetailInfo> }>(
  "SetupWfxwListView",
  "SetupWfxwListView",
);

/** One of them. */
export const pastViolation = slot<WfxwDetailInfo>(AnalysePlace.KEY, "SetupVecDetailView");

/** The kind whose regulations are shown, with what it is about. */
export const regulatedKind = slot<{ kind: string; explanation: string }>(AnalysePlace.KEY, "LawRegulation");

/** The number of the past violation whose photo shall be seen. */
export const photographedPast = slot<string>(AnalysePlace.KEY, "SetupPhotoView");
