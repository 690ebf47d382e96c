import "./recordingIntro.css";
import { html } from "lit-html";
import { lastPosition } from "../core/exactPosition";
import { findPosition } from "../core/findPosition";
import { afterLogin, goToLoggedIn } from "../core/loginGate";
import * as MyFactoryImpl from "../core/MyFactoryImpl";
import * as MyPhoneHandlerManager from "../core/MyPhoneHandlerManager";
import * as MySession from "../core/MySession";
import * as NativeBridge from "../core/NativeBridge";
import { LocationPlace, UserPlace } from "../core/places";
import * as UsageStats from "../core/UsageStats";
import * as MessageDialog from "../core/ui/MessageDialog";
import { PhoneView } from "../core/ui/PhoneView";
import { picture } from "../resources/picture";
import { leftDrives } from "./drives";
import * as MyLocationInfo from "./MyLocationInfo";
import { loadCollectInfo } from "./roadMap";

const roadMap = new LocationPlace("SetupRoadSpeedView");

/** Tells what the recording of a drive is, and begins one. */
export class SetupJlxcExplainView extends PhoneView {
  protected override readonly next = ["SetupRoadSpeedView"] as const;

  protected override getTitle() {
    return "记录路线";
  }

  override init() {
    this.leadBackTo(roadMap);
    this.setRightTextButton("历史路线", () => this.showHistory());
  }

  override onLoad() {
    super.onLoad();
    if (MyLocationInfo.recording) this.after(500, () => this.goTo(roadMap));
    MyLocationInfo.startWatch();
  }

  protected override content() {
    return html`
      <div class="ui-scroll ui-pad recordingIntro">
        <img src=${picture("images/xclk/picture1.png")} width="348" height="289"
          alt="地图上的一段路线：颜色表示车速，箭头表示方向" />
        <button type="button" class="ui-button" @click=${() => this.start()}>
          <span><img src=${picture("images/xclk/zhishi1.png")} width="15" height="15" alt="" />开始记录</span>
        </button>
      </div>`;
  }

  private showHistory() {
    UsageStats.trackEvent("行车路况", "点击", "行车路况-记录路线-历史路线");
    leftDrives.take(); // The list begins anew
    goToLoggedIn(new LocationPlace("SetupMyRoadLineView"));
  }

  private start() {
    if (MyLocationInfo.recording) return this.goTo(roadMap);
    if (!MyPhoneHandlerManager.isOnline) return MessageDialog.alert("网络不给力，请检查您的网络");
    if (!NativeBridge.gpsEnabled()) return this.askForGps();
    UsageStats.trackEvent("行车路况", "点击", "行车路况-记录路线-开始记录-GPSON");
    if (!MySession.user) return this.startAfterLogin();
    if (lastPosition()) return this.record();
    MessageDialog.progress("路线起始位置上传中...");
    findPosition(() => this.record(), { onFailure: () => MessageDialog.alert("定位超时，请稍后重试") });
  }

  private askForGps() {
    UsageStats.trackEvent("记录路线", "点击", "开始记录-GPSOFF");
    MessageDialog.confirm("请打开GPS,记录路线需要知道您的精确位置", NativeBridge.openGPS, { ok: "设置" });
  }

  /** The map begins to record by itself. */
  private startAfterLogin() {
    afterLogin.put((loggedIn) => {
      if (!loggedIn) return;
      loadCollectInfo.put(true);
      MyFactoryImpl.goTo(roadMap);
    });
    this.goTo(new UserPlace("SetupLoginView"));
  }

  private record() {
    MyLocationInfo.startRouteRecording();
    this.goTo(roadMap);
  }
}
