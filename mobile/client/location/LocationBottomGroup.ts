import { html } from "lit-html";
import { UploadType } from "../../shared/_enum/UploadType";
import * as UsageStats from "../core/UsageStats";
import type { PhoneView } from "../core/ui/PhoneView";
import { picture } from "../resources/picture";
import { canReport } from "./canReport";
import type { MapMenu } from "./LocationRightGroupPanel";
import { TalkButton } from "./TalkButton";
import { UploadPanel } from "./UploadPanel";
import type { VoicePlayer } from "./VoicePlayer";

const kinds = [UploadType.拥堵, UploadType.事故, UploadType.施工, UploadType.违停];

/** The menu "上报路况": four kinds of events with or without a photo, and a button to speak. */
export class LocationBottomGroup implements MapMenu {
  readonly label = "上报路况";
  readonly icon = "images/2.0/lsh/shangbao.png";
  private readonly talk: TalkButton;

  constructor(screen: PhoneView, player: VoicePlayer) {
    this.talk = new TalkButton(screen, player);
  }

  template(close: () => void) {
    return html`
      <div class="road_choices">
        ${kinds.map(
          (kind) => html`
            <button type="button" @click=${() => this.report(kind, close)}>
              <img src=${picture(kind.button)} width="52" height="52" alt="" />
              <img src=${picture(kind.pressed)} width="52" height="52" alt="" />${kind.name}
            </button>`,
        )}
      </div>
      ${this.talk.template(close)}`;
  }

  /** The microphone's level while the user speaks. */
  levelTemplate() {
    return this.talk.levelTemplate();
  }

  private report(kind: UploadType, close: () => void) {
    if (!canReport("请打开GPS,上报事件需要知道您的精确位置")) return;
    close();
    UsageStats.trackEvent("路上", "点击", "路上-上报事件");
    new UploadPanel(kind).start();
  }
}
