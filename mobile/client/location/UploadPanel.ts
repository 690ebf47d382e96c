import "../resources/kit/dialog.css";
import "./reports.css";
import { html, nothing, render } from "lit-html";
import { isSilent } from "../../../sdk/screenBound";
import { UploadType } from "../../shared/_enum/UploadType";
import type { BaiduPosition } from "../core/BaiduGeolocation";
import { findExactPosition, refused, rough } from "../core/findPosition";
import { type Point, toPoint } from "../core/MapApi";
import * as NativeBridge from "../core/NativeBridge";
import * as UsageStats from "../core/UsageStats";
import { takePhoto } from "../core/ui/choosePhoto";
import { coverPage } from "../core/ui/coverPage";
import * as MessageDialog from "../core/ui/MessageDialog";
import { picture } from "../resources/picture";
import { directionText } from "./direction";
import * as MyLocationInfo from "./MyLocationInfo";
import { sendRoadReport } from "./sendRoadReport";

const problems: Record<number, string> = { [refused]: "您不允许地理定位", [rough]: "上报事件需要知道您的精确位置" };

/**
 * A report of what the user sees on the road. It finds out where he is, and takes a photo if he likes; a car that is parked
 * illegally needs one, so there the camera opens first. The dialog stays until the server has accepted the report.
 */
export class UploadPanel {
  private readonly element = document.createElement("div");
  private readonly kind: UploadType;
  private point: Point | undefined;
  private direction = "";
  /** Why there is no position, if the user can change that. */
  private problem: string | undefined;
  /** In Base64. */
  private photo: string | undefined;
  private isWide = false;
  private isAccepted = false;
  private uncoverPage = () => {};
  private stopLocating = () => {};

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
    this.draw();
    if (this.element.isConnected || isSilent()) return;
    this.uncoverPage = coverPage(() => this.close());
    document.body.append(this.element);
    this.element.querySelector<HTMLElement>("[role=dialog]")?.focus();
    this.locate();
  }

  private close() {
    this.stopLocating();
    this.uncoverPage();
    this.element.remove();
  }

  private locate() {
    const onFound = (position: BaiduPosition) => {
      this.direction = directionText(position.heading || undefined);
      this.point = toPoint(position);
      this.draw();
    };
    const onFailure = (code: number) => {
      this.problem = problems[code];
      this.draw();
    };
    this.stopLocating = findExactPosition(onFound, onFailure);
  }

  private takePhoto() {
    UsageStats.trackEvent("路上", "点击", "路上-上报路况-拍照");
    const wish = { as: "base64", width: 2048, height: 1152, quality: 50, isOptional: true } as const;
    takePhoto("camera", wish, (photo) => {
      // The camera was still open when the report arrived: sent again, it would be another one
      if (this.isAccepted) return;
      this.photo = photo;
      this.show();
    });
  }

  private publish() {
    const { kind, point, photo } = this;
    if (!point) return;
    UsageStats.trackEvent("路上", "点击", photo ? "路上-上报路况-拍照后-提交" : "路上-上报路况-直接上报");
    this.direction ||= directionText(MyLocationInfo.heading);
    sendRoadReport(
      { kind, point, direction: this.direction, content: photo },
      () => {
        this.isAccepted = true;
        this.close();
      },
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
    if (this.problem)
      return html`${this.problem}<button type="button" class="ui-link ui-touch" @click=${NativeBridge.openGPS}>设置</button>`;
    return html`<i class="load2"></i>正在获取当前位置`;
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
