import "./help.css";
import { html } from "lit-html";
import { restTaps } from "../../../platform/kit/restTaps";
import { UploadAccidentRequest } from "../../shared/model/UploadAccidentRequest";
import { findExactPosition, rough } from "../core/findPosition";
import * as MapApi from "../core/MapApi";
import * as MySession from "../core/MySession";
import * as NativeBridge from "../core/NativeBridge";
import { LocationPlace } from "../core/places";
import { MTextBox } from "../core/ui/MTextBox";
import { PhoneView } from "../core/ui/PhoneView";
import * as Toast from "../core/ui/Toast";
import { telAddress } from "../core/util/telAddress";
import { picture } from "../resources/picture";

/** What follows the province's character on a plate. */
const isPlateTail = (text: string) => /^[a-z][0-9a-z]{4,5}$/i.test(text);

/**
 * Sends the police where the user stands and with which car, and calls somebody. The call never waits for the report: the
 * phone follows the link in the same tap.
 */
export abstract class HelpView extends PhoneView {
  override readonly instead = MySession.user ? undefined : new LocationPlace("SetupRoadSpeedView");
  /** Whom the button calls. */
  protected number = "122";
  /** Whether it calls also when the plate is wrong. */
  protected callsAnyway = false;
  /** While the phone looks for its position. */
  protected readonly locating: string = "正在定位中...";
  private readonly plate = new MTextBox({ title: "车牌号码" });
  private place: { point: MapApi.Point; address: string } | undefined;
  private placeText = "";
  private hasFailed = false;
  /** An address that was looked up for an earlier try counts no more. */
  private tries = 0;
  private stopLocating = () => {};

  protected abstract send(report: UploadAccidentRequest): void;

  override init() {
    this.plate.setText(MySession.user?.currentVehicle?.hphm ?? "");
    this.own(() => this.stopLocating());
    this.locate();
  }

  protected override content() {
    return html`
      <div class="ui-scroll ui-pad">
        <div class="EditWidgetList">
          <div class="widgetListItem_noactivate">
            <span class="widgetListItem_widget help_place" role="status">${this.placeText}</span>
            <button type="button" class="widgetListItem_CLSBDH_wh" aria-label="重新定位" @click=${() => this.locateAgain()}>
              <img src=${picture(this.hasFailed ? "images/core/refresh.png" : "images/2.0/core/dingwei01.png")}
                width="26" height="26" alt="" />
            </button>
          </div>
          ${this.plate.element}
          <div class="widgetListItem_activate">
            <span class="widgetListItem_Label">联系电话</span>
            <span class="widgetListItem_widget">${MySession.user?.phoneNo}</span>
          </div>
        </div>
        <a class="MButton_Active_circle" href=${telAddress(this.number)}
          aria-label="拨打${this.number}" @click=${(event: Event) => this.call(event)}>
          <img src=${picture("images/core/tel01.png")} width="52" height="52" alt="" />
        </a>
      </div>`;
  }

  protected call(event: Event) {
    const text = this.plate.typed;
    if (!isPlateTail(text.trim().slice(1))) {
      if (!this.callsAnyway) event.preventDefault();
      return this.plate.showError("请输入正确的车牌号码");
    }
    const { phoneNo = null, currentVehicle } = MySession.user ?? {};
    const { clsbdh = null, hpzl = null } = currentVehicle ?? {};
    const place = this.place && { ...this.place.point, address: this.place.address };
    restTaps();
    this.send(UploadAccidentRequest.of({ hphm: text, phoneNo, telNo: phoneNo, clsbdh, hpzl, ...place }));
    this.callsAnyway = true;
    this.update();
  }

  private locateAgain() {
    if (NativeBridge.gpsEnabled()) this.locate();
    else Toast.show("定位失败，请确认打开GPS定位功能，重新进行定位", 2000);
  }

  /** What it says is what is sent. */
  private locate() {
    this.stopLocating();
    this.tries++;
    const show = (text: string, hasFailed: boolean) => {
      this.place = undefined;
      this.placeText = text;
      this.hasFailed = hasFailed;
      this.update();
    };
    show(this.locating, false);
    this.stopLocating = findExactPosition(
      (position) => {
        show(this.locating, false);
        this.findAddress(MapApi.toPoint(position));
      },
      (code) => show(code === rough ? "需要知道您的精确位置" : "定位失败，请重新定位", true),
    );
  }

  /** Where there is no address, the coordinates say where to look. */
  private async findAddress(point: MapApi.Point) {
    const now = ++this.tries;
    const found = await MapApi.getLocation(point);
    if (now !== this.tries) return;
    const address = found?.address ?? `${point.lng.toFixed(5)}, ${point.lat.toFixed(5)}`;
    this.place = { point, address };
    this.placeText = address;
    this.update();
  }
}
