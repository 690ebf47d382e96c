import "./cameras.css";
import { html, nothing } from "lit-html";
import { restTaps } from "../../../platform/kit/restTaps";
import * as MobileConstants from "../core/MobileConstants";
import * as MyPhoneHandlerManager from "../core/MyPhoneHandlerManager";
import * as MyRPC from "../core/MyRPC";
import * as UsageStats from "../core/UsageStats";
import { Asked } from "../core/ui/Asked";
import type { PhoneView } from "../core/ui/PhoneView";
import { pageDots } from "../core/ui/pageDots";
import * as SharePopPanel from "../core/ui/share/SharePopPanel";
import { getServerUrl } from "../core/util/FieldCheck";
import { type Camera, CameraFilm, playerFrame } from "../location/CameraFilm";
import { picture } from "../resources/picture";

interface Options {
  cameras: readonly Camera[];
  /** Where it puts the newest pictures, by the cameras' titles. */
  pictures?: Map<string | null, string>;
  /** What is shared, as the friends read it. */
  subject: string;
  /** Names of the two modes in the statistics. */
  events: { film: string; pictures: string };
}

/** So far must a finger move before it takes the film away. */
const SWIPE = 40;

const directionOf = ({ sourcepath }: Camera) => String(Number(sourcepath) - 1);

/** What several road cameras see now, beside each other; the film of one of them; and the buttons below. */
export class CameraStrip {
  /** Where between the pictures the finger is: 1 is the second one. */
  position = 0;
  private readonly options: Options;
  private readonly screen: PhoneView;
  private readonly film: CameraFilm;
  private readonly pictures: Map<string | null, string>;
  private readonly broken = new Set<string | null>();
  private readonly asked: Asked<Map<string | null, string | null> | null>;
  private isLoaded = false;
  private fingerX = 0;

  constructor(screen: PhoneView, options: Options) {
    const { cameras } = options;
    this.screen = screen;
    this.options = options;
    this.pictures = options.pictures ?? new Map();
    this.film = new CameraFilm(screen);
    this.asked = new Asked(
      screen,
      (answer) => {
        const ids = cameras.map(({ ipaddress }) => ipaddress ?? "").join();
        MyRPC.getRouteRemoteService().getRoadPicAndVideoV2(ids, cameras.map(directionOf).join(), "pic", answer);
      },
      { take: (addresses) => this.takePictures(addresses) },
    );
    screen.own(MyPhoneHandlerManager.addOnlineHandler(() => this.broken.size && this.load()));
  }

  /** The camera whose picture shows. */
  get camera() {
    return this.options.cameras[this.page];
  }

  get page() {
    return Math.round(this.position);
  }

  load() {
    this.asked.ask();
  }

  private takePictures(addresses: Map<string | null, string | null> | null) {
    this.broken.clear();
    for (const camera of this.options.cameras) {
      const address = addresses?.get(`${camera.ipaddress}&${directionOf(camera)}`);
      if (address) this.pictures.set(camera.title, new URL(address, getServerUrl("")).href);
      else this.pictures.delete(camera.title);
    }
    this.isLoaded = true;
  }

  template() {
    const { film } = this;
    const { cameras } = this.options;
    return html`
      <div class="camera_view">
        <div class="camera_strip" tabindex="0" role="group" aria-label="左右滑动看其它图片" ?inert=${film.isOn} @scroll=${this.onScroll}>
          ${cameras.map((camera) => this.drawPicture(camera))}
        </div>
        ${pageDots(cameras.length, this.page)}
        ${film.isOn ? this.drawFilm() : this.drawState()}
      </div>
      <div class="camera_bar">
        <button type="button" @click=${() => this.changeMode()}>
          <img src=${picture(film.isOn ? "images/route/roadvideo/pic.png" : "images/route/roadvideo/video.png")} width="22" height="22" alt="" />
          ${film.isOn ? "图片" : "视频"}
        </button>
        <button type="button" @click=${() => this.share()}>
          <img src=${picture("images/route/roadvideo/share.png")} width="22" height="22" alt="" />分享
        </button>
      </div>`;
  }

  private readonly onScroll = ({ currentTarget }: Event) => {
    const { scrollLeft, clientWidth } = currentTarget as HTMLElement;
    this.position = clientWidth ? scrollLeft / clientWidth : 0;
    this.screen.update();
  };

  private drawPicture({ title }: Camera) {
    if (!this.isLoaded) return html`<div></div>`;
    const address = this.pictures.get(title);
    if (!address) {
      return html`
        <div class="camera_none">
          <img src=${picture("images/route/roadvideo/none.png")} width="40" height="40" alt="" />暂无图片<span>${title}</span>
        </div>`;
    }
    if (this.broken.has(title)) return playerFrame("failed", nothing, () => this.load());
    const onError = () => {
      this.broken.add(title);
      this.screen.update();
    };
    return html`<img src=${address} alt=${title} @error=${onError} />`;
  }

  /** Pictures that are there already stay when newer ones don't come. */
  private drawState() {
    if (this.isLoaded) return nothing;
    const { failure } = this.asked;
    if (!failure) return html`<div class="camera_wait" role="status"><i class="load2"></i>加载中</div>`;
    return html`
      <button type="button" class="camera_wait" @click=${() => this.load()}>
        <span role="alert">${failure}</span><b>重试</b>
      </button>`;
  }

  private drawFilm() {
    const { film, camera } = this;
    const address = this.pictures.get(camera?.title ?? null);
    const still = this.isLoaded && address ? html`<img src=${address} alt="" />` : nothing;
    const begin = ({ pageX }: PointerEvent) => {
      this.fingerX = pageX;
    };
    const move = ({ pageX, buttons }: PointerEvent) => {
      if (buttons && Math.abs(pageX - this.fingerX) > SWIPE) this.showPictures();
    };
    return html`
      <div class="camera_film" @pointerdown=${begin} @pointermove=${move}>
        ${playerFrame(film.state, film.video ?? still, () => film.toggle())}
      </div>`;
  }

  private changeMode() {
    const { film, camera } = this;
    const { events } = this.options;
    UsageStats.trackEvent("交通路况", "onclick", film.isOn ? events.pictures : events.film);
    restTaps(); // the same button leads back
    if (film.isOn) this.showPictures();
    else if (camera && this.screen.checkOnline()) film.show(camera);
  }

  private showPictures() {
    this.film.stop();
    this.load();
  }

  private share() {
    UsageStats.trackEvent("交通路况", "onclick", "jtlkShareBtn");
    const { orgName, shareLink: link } = MobileConstants;
    const text = `我用“${orgName}”查看${this.options.subject}的实时路况图片及视频，出行更为方便。您也下载试试，地址：${link}`;
    SharePopPanel.show({ text, link });
  }
}
