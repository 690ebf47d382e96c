import { html, nothing } from "lit-html";
import { bindToScreen } from "../../../sdk/screenBound";
import { findExactPosition, rough } from "../core/findPosition";
import { RoadVideoPlace } from "../core/places";
import { askForExactPosition } from "../core/ui/askForExactPosition";
import * as MessageDialog from "../core/ui/MessageDialog";
import type { PhoneView } from "../core/ui/PhoneView";
import { picture } from "../resources/picture";
import * as MyLocationInfo from "./MyLocationInfo";
import { loadShareInfo } from "./roadMap";

const LONGEST = 120; // minutes

/** The trip that others follow: its start, if another screen has led here for it, and how long it still goes on. */
export class TripShare {
  private readonly screen: PhoneView;

  constructor(screen: PhoneView) {
    this.screen = screen;
  }

  template() {
    const { sharing } = MyLocationInfo;
    if (!sharing?.lineId) return nothing;
    const minutes = Math.trunc(sharing.duration / 60_000);
    return html`
      <div class="road_share">
        <img src=${picture("images/xclk/sudu.png")} width="24" height="24" alt="行程分享剩余分钟" />
        ${Math.max(0, LONGEST - minutes)}
      </div>`;
  }

  start() {
    this.screen.every(60_000, () => this.screen.update());
    this.screen.own(MyLocationInfo.onTripEnd(() => this.screen.update()));
    if (!loadShareInfo.take()) return;
    MessageDialog.progress("分享起始位置上传中...");
    const onFailure = (code: number) => {
      stop();
      if (code === rough) askForExactPosition();
      else tellFailure();
    };
    const stop = findExactPosition(() => this.share(), onFailure);
  }

  private async share() {
    const end = bindToScreen((isShared: boolean) => {
      if (!isShared) return tellFailure();
      MessageDialog.hide();
      this.screen.goTo(new RoadVideoPlace("SetupShareRoadView"));
    });
    end(await MyLocationInfo.startTripSharing());
  }
}

const tellFailure = () => MessageDialog.alert("分享失败，请重新选择");
