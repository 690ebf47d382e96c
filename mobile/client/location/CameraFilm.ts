import "../resources/kit/film.css";
import { html, nothing } from "lit-html";
import { restTaps } from "../../../platform/kit/restTaps";
import type { AddressAndDeviceInfoV2 } from "../../shared/model/AddressAndDeviceInfoV2";
import { MyAsyncCallback, reportFailure } from "../core/MyAsyncCallback";
import * as MyRPC from "../core/MyRPC";
import * as MessageDialog from "../core/ui/MessageDialog";
import type { PhoneView } from "../core/ui/PhoneView";
import { getServerUrl } from "../core/util/FieldCheck";
import * as VideoUtil from "./VideoUtil";

/** By what a camera's pictures and films are asked for; its direction counts from 1. */
export type Camera = Pick<AddressAndDeviceInfoV2, "ipaddress" | "sourcepath" | "title">;

/** The film of one road camera. It stops when another one comes, when it is left, and with its screen. */
export class CameraFilm {
  state: "waiting" | "playing" | "" = "";
  video: HTMLVideoElement | undefined;
  private camera: Camera | undefined;
  private readonly screen: PhoneView;

  constructor(screen: PhoneView) {
    this.screen = screen;
    screen.own(() => VideoUtil.stop(this.video));
  }

  /** Whether the user wants to see it; it may be on its way. */
  get isOn() {
    return this.camera !== undefined;
  }

  show(camera: Camera) {
    this.stop();
    // A wish of its own, also for the same camera
    const wish = { ...camera };
    this.camera = wish;
    this.change("waiting");
    const ifWanted =
      <T>(step: (value: T) => void) =>
      (value: T) => {
        if (this.camera === wish) step(value);
      };
    MyRPC.getRouteRemoteService().getRoadPicAndVideoV2(
      wish.ipaddress ?? "",
      String(Number(wish.sourcepath) - 1),
      "video",
      new MyAsyncCallback(
        ifWanted((answer) => this.play([...(answer?.values() ?? [])].findLast(Boolean))),
        ifWanted((failure) => {
          this.stop();
          reportFailure(failure);
        }),
      ),
    );
  }

  stop() {
    VideoUtil.stop(this.video);
    this.camera = this.video = undefined;
    this.change("");
  }

  /** Pauses it, or goes on. */
  toggle() {
    const { video, state } = this;
    if (!video || state === "waiting") return;
    if (video.paused) this.start(video);
    else video.pause();
  }

  private change(state: typeof this.state) {
    this.state = state;
    this.screen.update();
  }

  private play(address: string | null | undefined) {
    if (!address) {
      this.stop();
      return MessageDialog.alert("暂无相关视频！", undefined, { ok: "Ok" });
    }
    const video = VideoUtil.createVideo(new URL(address, getServerUrl("")).href);
    const changeTo = (state: typeof this.state) => () => this.video === video && this.change(state);
    video.loop = true;
    video.onplaying = changeTo("playing");
    video.onpause = changeTo("");
    video.onwaiting = changeTo("waiting");
    this.video = video;
    this.screen.update();
    this.start(video);
  }

  private async start(video: HTMLVideoElement) {
    const isPlaying = await VideoUtil.playDeferred(video);
    // Then it can be asked for again
    if (!isPlaying && this.video === video) this.stop();
  }
}

const texts = { waiting: "正在加载", playing: "暂停", failed: "图片打不开，点击重试", "": "播放" };

/** The frame of a film, or of the picture before it, with the button over it. */
export function playerFrame(state: keyof typeof texts, content: unknown, onTap: () => void) {
  const tap = () => {
    restTaps(); // the button that starts a film then stops it
    onTap();
  };
  return html`
    <div class="ui-player" data-state=${state}>
      ${content}
      <button type="button" class="ui-player_play" aria-label=${texts[state]} @click=${tap}>
        ${state === "failed" ? texts.failed : nothing}
      </button>
    </div>`;
}
