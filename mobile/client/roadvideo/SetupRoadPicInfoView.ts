import "../resources/kit/list.css";
import "./cameras.css";
import { html, nothing } from "lit-html";
import { restTaps } from "../../../platform/kit/restTaps";
import { goToLoggedIn } from "../core/loginGate";
import { RoadVideoPlace } from "../core/places";
import * as UsageStats from "../core/UsageStats";
import { actionBar } from "../core/ui/actionBar";
import * as MessageDialog from "../core/ui/MessageDialog";
import { PhoneView } from "../core/ui/PhoneView";
import { picture } from "../resources/picture";
import { CameraStrip } from "./CameraStrip";
import { CameraVisit, cameraVisit, MOST_ROADS } from "./cameraVisit";
import { wasShown } from "./GuideView";
import { showGuide } from "./showGuide";

const SLOTS = 8;

/** One crossing from all sides. Cameras that the user collects, here and at other crossings, make a road. */
export class SetupRoadPicInfoView extends PhoneView {
  private readonly visit = cameraVisit.get() ?? new CameraVisit();
  private readonly crossing = this.visit.crossing[0];
  override readonly instead = this.crossing ? undefined : new RoadVideoPlace("SetupRoadVideoHomeView");
  protected override readonly swipesBack = false;
  protected override readonly next = ["SetupSaveRoadInfoView"] as const;
  private readonly strip = new CameraStrip(this, {
    cameras: this.visit.crossing,
    pictures: this.visit.pictures,
    subject: `${this.crossing?.district ?? ""}${this.crossing?.tag ?? ""}`,
    events: { film: "jtlkVideoBtn", pictures: "jtlkPicBtn" },
  });

  protected override getTitle() {
    return this.crossing?.tag ?? "实时路况";
  }

  override init() {
    this.strip.load();
  }

  override onLoad() {
    super.onLoad();
    if (wasShown("SetupRoadPicInfoView")) return;
    const text = "左右滑动，看路口的每个方向。点加号收藏，再点保存，就有了自己的路线";
    showGuide("SetupRoadPicInfoView", "images/guide/zhiying01.jpg", text);
  }

  protected override content() {
    const { collected, roads } = this.visit;
    const canCollect = roads.length < MOST_ROADS;
    return html`
      <div class="ui-scroll">
        ${this.strip.template()}
        ${
          canCollect
            ? html`
              <div class="ui-pad"><div class="ui-card ui-pad"><div class="camera_slots">
                ${Array.from({ length: SLOTS }, (_, slot) => this.drawSlot(slot))}
              </div></div></div>`
            : nothing
        }
      </div>
      ${canCollect && collected.size ? actionBar("保存", () => this.save()) : nothing}`;
  }

  private drawSlot(slot: number) {
    const camera = this.visit.collected.get(slot);
    const address = camera && this.visit.pictures.get(camera.title);
    const icon = picture(camera ? "images/route/roadvideo/none.png" : "images/route/roadvideo/add.png");
    return html`
      <button type="button" aria-label=${camera ? `删除${camera.title}` : `收藏到第${slot + 1}格`} @click=${() => this.tap(slot)}>
        <img class=${address ? "" : "camera_slots_add"} src=${address ?? icon} alt="" />
      </button>`;
  }

  private tap(slot: number) {
    UsageStats.trackEvent("交通路况", "onclick", "jtlkCollect");
    const { collected } = this.visit;
    const inSlot = collected.get(slot);
    if (inSlot) {
      return MessageDialog.confirm(`是否删除:${inSlot.tag}`, () => {
        collected.delete(slot);
        this.update();
      });
    }
    const camera = this.visit.crossing[this.strip.page];
    if (!camera) return;
    if ([...collected.values()].some(({ title }) => title === camera.title))
      return MessageDialog.alert("该路口已经收藏！");
    restTaps(); // from now on the button takes the camera away
    collected.set(slot, camera);
    this.update();
  }

  private save() {
    UsageStats.trackEvent("交通路况", "onclick", "jtlkSaveBtn");
    goToLoggedIn(new RoadVideoPlace("SetupSaveRoadInfoView"));
  }
}
