import { ServingView } from "../core/ui/serviceCons/ServingView";
import { findTimed } from "../core/ui/serviceCons/timeLine";

/** The channel about what the mirror camera has recorded. */
export class SetupXcjlServingMainView extends ServingView {
  constructor() {
    super({
      service: "xcjl",
      hasOlderNews: true,
      findTimed: (items) => findTimed(items, true),
      // Its reminders don't stand there, but they lead here
      showsNotices: false,
      readsNotices: true,
      shortcuts: [
        { name: "上传证据", place: "XcjlPlace:SetupSczpMainView" },
        { name: "报案视频", place: "XcjlPlace:SetupBaspMainView" },
        { name: "随手拍", place: "CameraPlace:SetupPwtView" },
      ],
    });
  }
}
