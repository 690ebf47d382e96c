import "../resources/kit/film.css";
import "./roadVideoPanel.css";
import { html, nothing } from "lit-html";
import { restTaps } from "../../../platform/kit/restTaps";
import type { AddressAndDeviceInfoV2 } from "../../shared/model/AddressAndDeviceInfoV2";
import { MyAsyncCallback, reportFailure } from "../core/MyAsyncCallback";
import * as MyRPC from "../core/MyRPC";
import * as UsageStats from "../core/UsageStats";
import * as MessageDialog from "../core/ui/MessageDialog";
import type { PhoneView } from "../core/ui/PhoneView";
import { getServerUrl } from "../core/util/FieldCheck";
import * as VideoUtil from "./VideoUtil";

/** What a road camera sees: a picture of this moment, and a film after a tap. It lies over the road map. */
export class RoadVideoPanel {
  private readonly screen: PhoneView;
  private camera: AddressAndDeviceInfoV2 | undefined;
  private picture: string | undefined;
  private video: HTMLVideoElement | undefined;
  private state: "waiting" | "playing" | "failed" | "" = "";

  constructor(screen: PhoneView) {
    this.screen = screen;
    screen.own(() => VideoUtil.stop(this.video));
  }

  /** Shows another camera in place of the one before. */
  show(camera: AddressAndDeviceInfoV2) {
    restTaps();
    this.close();
    this.camera = camera;
    this.askPicture();
  }

  close() {
    VideoUtil.stop(this.video);
    this.camera = this.picture = this.video = undefined;
    this.state = "";
    this.screen.update();
  }

  template() {
    const { camera, state, video, picture } = this;
    if (!camera) return nothing;
    const text = { waiting: "正在加载", playing: "暂停", failed: "图片打不开，点击重试", "": "播放" }[state];
    return html`
      <section class="RoadVideoPanel" aria-label=${camera.tag}>
        <h2>${camera.tag}<button type="button" class="RoadVideoPanel_close" aria-label="关闭" @click=${() => this.close()}></button></h2>
        <div class="ui-player" data-state=${state}>
          ${video ?? html`<img src=${picture ?? nothing} alt=${picture ? camera.title : ""} @error=${() => this.change("failed")} />`}
          <button type="button" class="ui-player_play" aria-label=${text} @click=${() => this.tap()}>
            ${state === "failed" ? text : nothing}
          </button>
        </div>
      </section>`;
  }

  private change(state: typeof this.state) {
    this.state = state;
    this.screen.update();
  }

  private tap() {
    const { video, state } = this;
    if (state === "waiting") return;
    if (state === "failed") return this.askPicture();
    if (!video) return this.askVideo();
    if (video.paused) this.play(video);
    else video.pause();
  }

  private askPicture() {
    this.picture = undefined;
    this.ask(this.camera?.sourcepath ?? "", "pic", ([address]) => {
      this.picture = address && new URL(address, getServerUrl("")).href;
      this.change(address ? "" : "failed");
    });
  }

  private askVideo() {
    UsageStats.trackEvent("路上", "点击", "路上-路口视频标记查看-播放");
    // Films count the directions from 0
    this.ask(String(Number(this.camera?.sourcepath) - 1), "video", (addresses) => {
      const address = addresses.at(-1);
      if (!address) {
        this.change("");
        return MessageDialog.alert("暂无相关视频！", undefined, { ok: "Ok" });
      }
      const video = VideoUtil.createVideo(address);
      video.loop = true;
      video.onplaying = () => this.change("playing");
      video.onpause = () => this.video === video && this.change("");
      video.onwaiting = () => this.change("waiting");
      this.video = video;
      this.screen.update();
      this.play(video);
    });
  }

  private async play(video: HTMLVideoElement) {
    const isPlaying = await VideoUtil.playDeferred(video);
    // Back to the picture, from which the film can be asked for again
    if (isPlaying || this.video !== video) return;
    this.video = undefined;
    this.change("");
  }

  private ask(direction: string, kind: "pic" | "video", take: (addresses: string[]) => void) {
    const { camera } = this;
    this.change("waiting");
    const ifOpen =
      <T>(step: (value: T) => void) =>
      (value: T) => {
        if (this.camera === camera) step(value);
      };
    MyRPC.getRouteRemoteService().getRoadPicAndVideoV2(
      camera?.ipaddress ?? "",
      direction,
      kind,
      new MyAsyncCallback(
        ifOpen((answer) => take([...(answer?.values() ?? [])].flatMap((address) => address ?? []))),
        ifOpen((failure) => {
          this.change(kind === "pic" ? "failed" : "");
          reportFailure(failure);
        }),
      ),
    );
  }
}
