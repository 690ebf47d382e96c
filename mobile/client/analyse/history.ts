// What the screens about past violations hand on to each other.
import type { WfxwDetailInfo } from "../../shared/model/WfxwDetailInfo";
import { slot } from "../core/MyFactoryImpl";
import type { LeftList } from "../core/ui/PagedList";
import type { HistoryOf } from "../traff/history";

/** For the history that the analysis leads to. */
export const analysedHistory = slot<HistoryOf>("analysedHistory");

/** The past violations of one kind. */
export const pastOfKind = slot<readonly WfxwDetailInfo[]>("pastOfKind");

/** That list as the user left it. */
export const leftOfKind = slot<{ tab: string; rows: LeftList<WfxwDetailInfo> }>("leftOfKind");

/** One of them. */
export const pastViolation = slot<WfxwDetailInfo>("pastViolation");

/** The kind whose regulations are shown, with what it is about. */
export const regulatedKind = slot<{ kind: string; explanation: string }>("regulatedKind");

/** The number of the past violation whose photo shall be seen. */
export const photographedPast = slot<string>("photographedPast");
