import "../resources/kit/film.css";
import { html, nothing, render } from "lit-html";
import { restTaps } from "../../../platform/kit/restTaps";
import * as MyPhoneHandlerManager from "../core/MyPhoneHandlerManager";
import * as VideoUtil from "../location/VideoUtil";
import { picture } from "../resources/picture";

/** What can be played, until it is closed. */
export interface Playable {
  address: string;
  close?(): void;
}

/** Minutes and seconds: "1:5". */
const toClock = (seconds: number) => `${Math.floor(seconds / 60)}:${Math.floor(seconds % 60)}`;

/** Plays a film, on its screen or turned over the whole display. Whoever shows it ends it. */
export class VideoPanel {
  /** It stays the same, whatever is drawn around it: a film that is moved in the page would stop. */
  readonly element = document.createElement("div");
  isFull = false;
  private readonly film: Playable;
  private readonly video: HTMLVideoElement;
  private readonly tellChange: () => void;
  private state: "waiting" | "playing" | "failed" | "" = "waiting";
  private forgetBackKey = () => {};

  /** Hears when the film plays or pauses, and when it takes the whole display or gives it back. */
  constructor(film: Playable, tellChange: () => void) {
    this.film = film;
    this.tellChange = tellChange;
    this.element.role = "group";
    this.element.ariaLabel = "行车录像";
    const video = VideoUtil.createVideo(film.address);
    this.video = video;
    video.muted = false;
    video.onplaying = () => this.change("playing");
    video.onpause = () => this.change(video.error ? "failed" : "");
    video.onwaiting = () => this.change("waiting");
    video.onerror = () => this.change("failed");
    video.ondurationchange = video.ontimeupdate = () => this.draw();
    this.holdBackKey();
    this.draw();
    this.play();
  }

  get isPlaying() {
    return this.state === "playing";
  }

  end() {
    const { video } = this;
    video.onplaying = video.onpause = video.onwaiting = video.onerror = null;
    video.ondurationchange = video.ontimeupdate = null;
    this.forgetBackKey();
    VideoUtil.stop(video);
    this.film.close?.();
  }

  pause() {
    this.video.pause();
  }

  toggle() {
    const { video, state } = this;
    if (state === "failed") VideoUtil.load(video);
    else if (!video.paused) return video.pause();
    video.playbackRate = 1;
    this.play();
  }

  private play() {
    this.change("waiting");
    // Some phones begin no film by themselves; then it waits for a tap
    this.video.play().catch(() => this.video.paused && this.state === "waiting" && this.change(""));
  }

  private change(state: typeof this.state) {
    this.state = state;
    this.draw();
    this.tellChange();
  }

  /** The next press puts the film into its place; the one after that is the screen's. */
  private holdBackKey() {
    this.forgetBackKey();
    this.forgetBackKey = MyPhoneHandlerManager.addOnceBackHandler(() => this.setFull(false));
  }

  private setFull(isFull: boolean) {
    restTaps(); // the button moves, and the second of two quick taps would stop the film
    this.isFull = isFull;
    if (isFull) this.holdBackKey();
    this.draw();
    this.tellChange();
  }

  private draw() {
    const { element, video, state, isFull } = this;
    const duration = Number.isFinite(video.duration) ? video.duration : 0;
    const text = { waiting: "正在加载", playing: "暂停", failed: "录像打不开，点击重试", "": "播放" }[state];
    element.className = `ui-player ${isFull ? "ui-player_full" : ""}`;
    element.dataset.state = state;
    render(
      html`
        ${video}
        <button type="button" class="ui-player_play" aria-label=${text} @click=${() => this.toggle()}>
          ${state === "failed" ? text : nothing}
        </button>
        <div class="ui-player_bar">
          <span>${toClock(video.currentTime)}</span>
          <input type="range" aria-label="时间" step="0.1" max=${duration} .value=${String(video.currentTime)}
            style="--part: ${duration && video.currentTime / duration}" @input=${(event: Event) => {
              video.currentTime = Number((event.target as HTMLInputElement).value);
            }} />
          <span>${toClock(duration)}</span>
          <button type="button" aria-label="快进" aria-pressed=${video.playbackRate > 1} @click=${() => {
            video.playbackRate = 3;
            this.draw();
          }}><img src=${picture("images/xcjl/faster.png")} width="22" height="22" alt="" /></button>
          <button type="button" aria-label=${isFull ? "退出全屏" : "全屏"} @click=${() => this.setFull(!isFull)}>
            <img src=${picture(isFull ? "images/core/fullscreenA.png" : "images/core/fullscreen.png")} width="22" height="22" alt="" />
          </button>
        </div>`,
      element,
    );
  }
}
