import "../resources/kit/form.css";
import "../resources/kit/list.css";
import { html } from "lit-html";
import { MiravEventType } from "../../shared/_enum/MiravEventType";
import * as MySession from "../core/MySession";
import { UserPlace, XcjlPlace } from "../core/places";
import * as UsageStats from "../core/UsageStats";
import { PhoneView } from "../core/ui/PhoneView";
import { picture } from "../resources/picture";
import { leftSnapshots, shownType } from "./snapshots";

/** The mirror's snapshots by what they were taken of. */
export class SetupMiravSspListView extends PhoneView {
  override readonly instead = MySession.user ? undefined : new UserPlace("SetupLoginView");
  protected override readonly next = ["SetupMiravSspListDetailView", "SetupMiravSspView"] as const;

  protected override getTitle() {
    return "随手拍";
  }

  override init() {
    this.backButton.text = "行车记录";
    this.leadBackTo(new XcjlPlace("SetupXcjlServiceView"));
    this.setRightPictureButton("images/xcjl/map.png", "地图", () => {
      UsageStats.trackEvent("行车记录", "点击", "行车记录-随手拍-切换到地图模式");
      this.goTo(new XcjlPlace("SetupMiravSspView"));
    });
  }

  protected override content() {
    return html`
      <div class="ui-scroll ui-pad">
        <p class="register_tip">从Miravin后视镜上传的照片</p>
        <div class="ui-group">
          ${MiravEventType.values.map(
            (type) => html`
              <button type="button" class="ui-row" @click=${() => this.open(type)}>
                <img src=${picture(type.picture)} width="24" height="24" alt="" />
                <span class="boxflex1">${type.name}</span>
                <i class="icon_arrow"></i>
              </button>`,
          )}
        </div>
      </div>`;
  }

  private open(type: MiravEventType) {
    shownType.put(type);
    leftSnapshots.take();
    this.goTo(new XcjlPlace("SetupMiravSspListDetailView"));
  }
}
