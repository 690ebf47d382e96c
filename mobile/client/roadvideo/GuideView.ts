import * as LocalRecordStore from "../core/LocalRecordStore";
import type { ViewName } from "../core/places";
import { date, jsonRecord, listOf, text } from "../core/store/JsonRecordFactory";

/** The screens whose guide this phone has shown. */
export class GuideView extends jsonRecord({
  lastModified: date,
  views: listOf(text),
}) {
  static readonly storageKey = 'GuideView.{"views":[]}';
}

export const wasShown = (view: ViewName) => LocalRecordStore.load(GuideView)?.views.includes(view) ?? false;

export function markShown(view: ViewName) {
  const record = LocalRecordStore.load(GuideView) ?? new GuideView();
  record.views.push(view);
  LocalRecordStore.save(GuideView, record);
}
