import { html, nothing } from "lit-html";
import { playSound } from "../../../platform/phone/playSound";
import type { Marker } from "../core/MapApi";
import * as MyPhoneHandlerManager from "../core/MyPhoneHandlerManager";
import type { PhoneView } from "../core/ui/PhoneView";
import * as Toast from "../core/ui/Toast";
import { picture } from "../resources/picture";

const icon = (name: "yuyinB" | "bofangztB") =>
  ({ url: picture(`images/2.0/lsh/${name}.png`), size: [35, 35], anchor: [35, 35] }) as const;

/** Plays what somebody has said about the roads, while its mark on the map and a panel show it. */
export class VoicePlayer {
  private readonly screen: PhoneView;
  private playing: { mark: Marker | undefined; end: () => void; seconds?: number | undefined } | undefined;

  constructor(screen: PhoneView) {
    this.screen = screen;
    screen.own(() => this.stop());
    screen.own(MyPhoneHandlerManager.addPauseHandler(() => this.stop()));
    screen.every(1000, () => this.count());
  }

  isPlaying(mark: Marker) {
    return mark === this.playing?.mark;
  }

  /** The address may name a file of the phone. */
  play(address: string, mark: Marker | undefined) {
    this.stop();
    mark?.setIcon(icon("bofangztB"));
    const stopSound = playSound(address, {
      onStart: (seconds) => {
        if (!this.playing) return;
        this.playing.seconds = seconds && Math.round(seconds);
        this.screen.update();
      },
      onEnd: () => this.stop(),
      onFailure: () => {
        this.stop();
        Toast.show("播放失败", 3500);
      },
    });
    const forgetKey = MyPhoneHandlerManager.addOnceBackHandler(() => this.stop());
    const end = () => {
      stopSound();
      forgetKey();
    };
    this.playing = { mark, end };
    this.screen.update();
  }

  stop() {
    const { playing } = this;
    if (!playing) return;
    this.playing = undefined;
    playing.end();
    playing.mark?.setIcon(icon("yuyinB"));
    this.screen.update();
  }

  template() {
    if (!this.playing) return nothing;
    const { seconds } = this.playing;
    return html`
      <button type="button" class="road_voice" aria-label="停止播报" @click=${() => this.stop()}>
        <i></i>播报路况${seconds === undefined ? nothing : html`<span>00:${String(seconds).padStart(2, "0")}</span>`}
      </button>`;
  }

  private count() {
    if (!this.playing?.seconds) return;
    this.playing.seconds--;
    this.screen.update();
  }
}
