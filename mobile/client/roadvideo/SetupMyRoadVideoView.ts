import "./cameras.css";
import { html } from "lit-html";
import type { URoadDeviceDetail } from "../../shared/model/URoadDeviceDetail";
import * as MyRPC from "../core/MyRPC";
import { RoadVideoPlace } from "../core/places";
import { Asked } from "../core/ui/Asked";
import { PhoneView } from "../core/ui/PhoneView";
import { noDataPanel } from "../core/ui/placeholders";
import { CameraStrip } from "./CameraStrip";
import { savedRoad } from "./cameraVisit";

/** What the cameras of a saved road see, and where on the road each of them stands. */
export class SetupMyRoadVideoView extends PhoneView {
  private readonly road = savedRoad.get();
  override readonly instead = this.road ? undefined : new RoadVideoPlace("SetupRoadVideoHomeView");
  protected override readonly swipesBack = false;
  private cameras: URoadDeviceDetail[] = [];
  private strip: CameraStrip | undefined;
  private readonly asked = new Asked<(URoadDeviceDetail | null)[] | null>(
    this,
    (answer) => MyRPC.getRouteRemoteService().getRoadDeviceDetail(this.road?.lineId ?? "", answer),
    { take: (cameras) => this.open((cameras ?? []).filter((camera) => camera !== null)) },
  );

  protected override getTitle() {
    return this.road?.lineName ?? "实时路况";
  }

  override init() {
    this.asked.ask();
  }

  private open(cameras: URoadDeviceDetail[]) {
    this.cameras = cameras;
    this.strip = new CameraStrip(this, {
      cameras: cameras.map(({ addressId: ipaddress, direction: sourcepath, picName: title }) => {
        return { ipaddress, sourcepath, title };
      }),
      subject: this.road?.lineName ?? "",
      events: { film: "jtlkMyvideoBtn", pictures: "jtlkMypicBtn" },
    });
    if (cameras.length) this.strip.load();
  }

  protected override content() {
    return this.asked.draw(() => this.draw());
  }

  private draw() {
    const { strip, cameras } = this;
    if (!strip || !cameras.length) return noDataPanel("暂未有相关信息");
    return html`
      <div class="ui-scroll camera_road">
        ${strip.template()}
        <i class="camera_arrow" aria-hidden="true"></i>
        <ol class="camera_line" style="--shown: ${strip.position}">
          ${cameras.map(
            ({ district, caption1, caption2 }, at) => html`
              <li aria-current=${at === strip.page}>${district}<b>${caption2}</b>${caption1}</li>`,
          )}
        </ol>
      </div>`;
  }
}
