import "../resources/kit/dialog.css";
import "./reports.css";
import { html, nothing, render } from "lit-html";
import { isSilent } from "../../../sdk/screenBound";
import { UploadType } from "../../shared/_enum/UploadType";
import type { BaiduPosition } from "../core/BaiduGeolocation";
import { findPosition, refused } from "../core/findPosition";
import * as MapApi from "../core/MapApi";
import * as UsageStats from "../core/UsageStats";
import { takePhoto } from "../core/ui/choosePhoto";
import { coverPage } from "../core/ui/coverPage";
import * as MessageDialog from "../core/ui/MessageDialog";
import { picture } from "../resources/picture";
import { isPlausibleAfter, toPoint } from "./Drive";
import { directionText } from "./direction";
import * as MyLocationInfo from "./MyLocationInfo";
import { newIdentity, sendRoadReport } from "./sendRoadReport";

/**
 * A report of what the user sees on the road. It finds out where he is, and takes a photo if he likes; a car that is parked
 * illegally needs one, so there the camera opens first. The dialog stays until the server has accepted the report.
 */
export class UploadPanel {
  private readonly element = document.createElement("div");
  private readonly identity = newIdentity();
  private readonly kind: UploadType;
  private point: MapApi.Point | undefined;
  private direction = "";
  private isRefused = false;
  /** In Base64. */
  private photo: string | undefined;
  private isWide = false;
  private uncoverPage = () => {};

  constructor(kind: UploadType) {
    this.kind = kind;
    this.element.className = "report";
  }

  /** Call it in the tap itself. */
  start() {
    if (this.kind === UploadType.违停) this.takePhoto();
    else this.show();
  }

  private show() {
    if (this.element.isConnected || isSilent()) return;
    this.uncoverPage = coverPage(() => this.close());
    this.draw();
    document.body.append(this.element);
    this.element.querySelector<HTMLElement>("[role=dialog]")?.focus();
    this.locate();
  }

  private close() {
    this.uncoverPage();
    this.element.remove();
  }

  /** Asks until there is a position: the user may allow it only now. */
  private locate() {
    const onFound = (position: BaiduPosition) => {
      this.direction = directionText(position.heading || undefined);
      this.take(MapApi.newPoint(position.longitude, position.latitude));
    };
    const onFailure = (code?: number) => {
      const { lastPlausibleFix, lastFix } = MyLocationInfo;
      // A phone at rest may tell its place only once, and then nothing more
      const last = lastPlausibleFix ? toPoint(lastPlausibleFix) : code && lastFix;
      if (last) this.take(last);
      else this.isRefused = code === refused;
      this.draw();
      return !last && this.element.isConnected;
    };
    findPosition(onFound, { timeout: 3000, fits: isPlausible, onFailure });
  }

  private take(point: MapApi.Point) {
    this.point = point;
    this.draw();
  }

  private takePhoto() {
    UsageStats.trackEvent("路上", "点击", "路上-上报路况-拍照");
    const wish = { as: "base64", width: 2048, height: 1152, quality: 50, isOptional: true } as const;
    takePhoto("camera", wish, (photo) => {
      this.photo = photo;
      this.show();
      this.draw();
    });
  }

  private publish() {
    const { kind, point, photo } = this;
    if (!point) return;
    UsageStats.trackEvent("路上", "点击", photo ? "路上-上报路况-拍照后-提交" : "路上-上报路况-直接上报");
    this.direction ||= directionText(MyLocationInfo.heading);
    sendRoadReport(
      this.identity,
      { kind, point, direction: this.direction, content: photo },
      () => this.close(),
      () => MessageDialog.alert("网络不给力，请检查您的网络"),
    );
  }

  private draw() {
    const { kind, point, photo } = this;
    render(
      html`
        <div role="dialog" aria-modal="true" aria-labelledby="report-title" tabindex="-1">
          <div class="report_bar">
            <h2 id="report-title">上报${kind.name}</h2>
            <button type="button" aria-label="关闭" @click=${() => this.close()}>
              <img src=${picture("images/2.0/lsh/guanbi.png")} width="22" height="22" alt="" />
            </button>
          </div>
          <p class="report_place" role="status">${this.place()}</p>
          ${photo ? this.preview(photo) : nothing}
          <div class="report_buttons">
            ${
              photo
                ? html`<button type="button" class="ui-button" ?disabled=${!point} @click=${() => this.publish()}>立即发布</button>`
                : html`
                    <button type="button" class="ui-button" ?disabled=${!point} @click=${() => this.takePhoto()}>
                      <img src=${picture("images/2.0/lsh/xiangji.png")} width="22" height="22" alt="" />拍照报料
                    </button>
                    <button type="button" class="ui-button ui-button_plain" ?disabled=${!point} @click=${() => this.publish()}>直接报料</button>`
            }
          </div>
        </div>`,
      this.element,
    );
  }

  private place() {
    if (this.point)
      return html`<img src=${picture("images/2.0/lsh/dw01.png")} width="18" height="18" alt="" />已记录当前位置`;
    return html`<i class="load2"></i>${this.isRefused ? "您不允许地理定位" : "正在获取当前位置"}`;
  }

  /** A wide photo lies on its side, so that it fills the place of an upright one. */
  private preview(photo: string) {
    const onLoad = ({ currentTarget }: Event) => {
      const { naturalWidth, naturalHeight } = currentTarget as HTMLImageElement;
      this.isWide = naturalWidth > naturalHeight;
      this.draw();
    };
    return html`
      <button type="button" class="report_photo" aria-label="重新拍照" @click=${() => this.takePhoto()}>
        <img class=${this.isWide ? "report_photo_wide" : ""} src="data:image/jpeg;base64,${photo}" alt="照片" @load=${onLoad} />
      </button>`;
  }
}

/** To 100 m, and where a car can have come from the last place that is known. */
function isPlausible(position: BaiduPosition) {
  const { recording, sharing, lastPlausibleFix } = MyLocationInfo;
  const last = recording?.points.at(-1) ?? sharing?.points.at(-1) ?? lastPlausibleFix;
  return position.accuracy < 100 && (!last || isPlausibleAfter(last, MyLocationInfo.toLinePoint(position)));
}
