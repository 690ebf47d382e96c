import "../resources/kit/form.css";
import "../resources/kit/list.css";
import "../resources/kit/photos.css";
import "./ssp.css";
import { html, nothing } from "lit-html";
import { elapsed } from "../../../platform/elapsed";
import { isScreenGone } from "../../../sdk/screenBound";
import { Hpzl } from "../../shared/_enum/Hpzl";
import { followExactPosition, refused, rough } from "../core/findPosition";
import { goToLoggedIn } from "../core/loginGate";
import * as MySession from "../core/MySession";
import { CameraPlace } from "../core/places";
import * as UsageStats from "../core/UsageStats";
import { actionBar } from "../core/ui/actionBar";
import { askForExactPosition } from "../core/ui/askForExactPosition";
import { takePhoto } from "../core/ui/choosePhoto";
import * as MessageDialog from "../core/ui/MessageDialog";
import { MListBox } from "../core/ui/MListBox";
import { MTextBox } from "../core/ui/MTextBox";
import { PhoneView } from "../core/ui/PhoneView";
import * as Toast from "../core/ui/Toast";
import { isPlateOfProvince } from "../core/util/FieldCheck";
import { picture } from "../resources/picture";
import {
  addPhoto,
  followsUser,
  getReport,
  lacksPlace,
  notePlace,
  type Photo,
  photoChange,
  photoNames,
  viewedPhoto,
} from "./parkingReport";
import { sendReport } from "./sendReport";

const PATIENCE = 20_000; // milliseconds

/** What the form says of where the car stands, and why a report can't be sent like that. */
const placeTexts: Record<"known" | "awaited" | "unknown" | "missed", { line: string; problem?: string }> = {
  known: { line: "当前GPS已定位" },
  awaited: { line: "当前GPS定位中", problem: "请等待GPS定位完成。" },
  unknown: { line: "当前GPS定位失败", problem: "举报证据不完整：GPS定位失败。请确认您的GPS已开启、并重试。" },
  missed: { line: "拍照时未能定位，请重新拍摄照片", problem: "拍照时未能定位，请重新拍摄照片" },
};

/** A parked car with its three photos, where it stands and what it is. */
export class SetupPwtView extends PhoneView {
  protected override readonly swipesBack = false;
  protected override readonly next = ["SetupChooseLkldView", "SetupPicturesView", "SetupSampleView"] as const;
  private readonly report = getReport();
  private readonly kind = new MListBox({
    title: "车辆类型",
    items: Hpzl.values.map(({ label, code }) => [label, code]),
  });
  private readonly plate = new MTextBox({
    title: "车牌号码",
    placeholder: "输入违法车牌",
    // One more than it may have: cut off, a longer plate would be that of another car
    maxLength: 8,
    capitals: true,
  });
  private isLocating = false;
  private stopLocating = () => {};

  protected override getTitle() {
    return "拍违停";
  }

  override init() {
    this.backButton.text = "拍违停";
    this.leadBackTo(new CameraPlace("SetupPwtServiceView"));
    if (!MySession.user) return;
    const { report, kind, plate } = this;
    kind.setSelectedValue(report.kind);
    plate.setText(report.plate);
    for (const event of ["input", "change"]) this.element.addEventListener(event, () => this.keepFields());
    this.own(photoChange.on(() => this.update()));
    this.own(() => this.stopLocating());
    if (followsUser(report)) this.locate();
  }

  override onLoad() {
    super.onLoad();
    if (!MySession.user)
      MessageDialog.alert("登录超时,请重新登录...", () => goToLoggedIn(new CameraPlace("SetupPwtView")));
  }

  private keepFields() {
    this.report.kind = this.kind.getSelectedValue();
    this.report.plate = this.plate.getText();
  }

  /** Also while the user walks around the car. */
  private locate() {
    this.stopLocating();
    this.isLocating = true;
    const since = elapsed();
    this.stopLocating = followExactPosition((_, code) => {
      notePlace(this.report);
      if (this.isLocating && !this.report.position) {
        // A phone that tells its place only roughly so far soon knows it better, or why it doesn't
        const canWait = code === undefined || (code !== refused && code !== rough && elapsed() - since < PATIENCE);
        this.isLocating = canWait && followsUser(this.report);
        tellProblem(code);
      }
      this.update();
    });
  }

  private locateAgain() {
    this.locate();
    this.update();
  }

  protected override content() {
    if (!MySession.user) return nothing;
    const { road, photos } = this.report;
    const isComplete = photos.every((photo) => photo?.time) && road && !this.plate.isBlank();
    return html`
      <form class="ui-scroll ui-pad">
        <div class="ui-card pwt_card">
          <ul class="ui-photos pwt_photos">
            ${photoNames.map((name, i) => html`<li>${this.photo(name, i)}<span class="pwt_photos_name" aria-hidden="true">${name}</span></li>`)}
          </ul>
          <div class="ui-right">
            <button type="button" class="ui-link ui-touch font_size_14" @click=${() => this.goTo(new CameraPlace("SetupSampleView"))}>拍照样张</button>
          </div>
        </div>
        <div class="EditWidgetList margin_top_10px">
          ${this.kind.element}${this.plate.element}
          <button type="button" class=${road ? "widgetListItem_activate" : "widgetListItem_noactivate"} @click=${() => this.goTo(new CameraPlace("SetupChooseLkldView"))}>
            <span class="widgetListItem_Label">路口路段</span>
            <span class="widgetListItem_widget">${road?.name ?? html`<span class="widgetListItem_prompt">请选择</span>`}</span>
            <i class="icon_arrow"></i>
          </button>
        </div>
        ${this.place()}
      </form>
      ${actionBar("提交", isComplete ? () => this.submit() : undefined)}`;
  }

  private photo(name: string, index: number) {
    const photo = this.report.photos[index];
    if (!photo)
      return html`<button type="button" class="ui-photos_add" aria-label="拍摄${name}" @click=${() => this.takePhoto(index)}></button>`;
    return html`
      <button type="button" aria-label="查看${name}" @click=${() => this.view(photo)}>
        <img src="data:image/jpeg;base64,${photo.jpeg}" alt="" />
        ${photo.time ? nothing : html`<span class="ui-photos_state pwt_untimed">${photo.time === null ? "已失效" : html`<i class="load2"></i>`}</span>`}
      </button>`;
  }

  private placeState() {
    if (this.report.position) return "known";
    if (lacksPlace(this.report)) return "missed";
    return this.isLocating ? "awaited" : "unknown";
  }

  private place() {
    const state = this.placeState();
    return html`
      <div class="pwt_place">
        <img src=${picture(state === "known" ? "images/pwt/located.png" : "images/pwt/unlocated.png")} width="20" height="20" alt="" />
        <span role="status">${placeTexts[state].line}${state === "awaited" ? html`<i class="pwt_dots">...</i>` : nothing}</span>
        ${
          state === "unknown"
            ? html`<button type="button" class="ui-link ui-touch" @click=${() => this.locateAgain()}>重新定位</button>`
            : nothing
        }
      </div>`;
  }

  private takePhoto(index: number) {
    const wish = { as: "base64", width: 1280, height: 960, quality: 50, isOptional: true, edit: true } as const;
    takePhoto("camera", wish, (jpeg) => {
      if (!isScreenGone()) addPhoto(this.report, index, jpeg);
    });
  }

  private view(photo: Photo) {
    viewedPhoto.put(photo);
    this.goTo(new CameraPlace("SetupPicturesView"));
  }

  private submit() {
    UsageStats.trackEvent("拍违停", "点击", "拍违停-拍违停-提交");
    if (!this.checkOnline() || !this.checkLogin()) return;
    const { report } = this;
    if (!/^[\u4e00-\u9fa5]/.test(report.plate) || !isPlateOfProvince(report.plate.slice(1), report.kind))
      return Toast.show("输入车牌有误", 3000);
    const { problem } = placeTexts[this.placeState()];
    if (problem) return Toast.show(problem, 3000);
    sendReport(report);
  }
}

/** What keeps the phone from its position, if the user can change that. */
function tellProblem(code: number | undefined) {
  if (code === refused) MessageDialog.alert(" GPS定位失败，请确认您的GPS已开启并重试");
  else if (code === rough) askForExactPosition();
}
