import "./roadVideoPanel.css";
import { html, nothing } from "lit-html";
import { restTaps } from "../../../platform/kit/restTaps";
import type { AddressAndDeviceInfoV2 } from "../../shared/model/AddressAndDeviceInfoV2";
import { MyAsyncCallback, reportFailure } from "../core/MyAsyncCallback";
import * as MyRPC from "../core/MyRPC";
import * as UsageStats from "../core/UsageStats";
import type { PhoneView } from "../core/ui/PhoneView";
import { getServerUrl } from "../core/util/FieldCheck";
import { CameraFilm, playerFrame } from "./CameraFilm";

/** What a road camera sees: a picture of this moment, and a film after a tap. It lies over the road map. */
export class RoadVideoPanel {
  private readonly screen: PhoneView;
  private readonly film: CameraFilm;
  private camera: AddressAndDeviceInfoV2 | undefined;
  private picture: string | undefined;
  private state: "waiting" | "failed" | "" = "";

  constructor(screen: PhoneView) {
    this.screen = screen;
    this.film = new CameraFilm(screen);
  }

  /** Shows another camera in place of the one before. */
  show(camera: AddressAndDeviceInfoV2) {
    restTaps();
    this.close();
    this.camera = camera;
    this.askPicture();
  }

  close() {
    this.camera = this.picture = undefined;
    this.film.stop();
  }

  template() {
    const { camera, film, picture } = this;
    if (!camera) return nothing;
    const image = html`<img src=${picture ?? nothing} alt=${picture ? camera.title : ""} @error=${() => this.change("failed")} />`;
    return html`
      <section class="RoadVideoPanel" aria-label=${camera.tag}>
        <h2>${camera.tag}<button type="button" class="RoadVideoPanel_close" aria-label="关闭" @click=${() => this.close()}></button></h2>
        ${playerFrame(film.isOn ? film.state : this.state, film.video ?? image, () => this.tap(camera))}
      </section>`;
  }

  private change(state: typeof this.state) {
    this.state = state;
    this.screen.update();
  }

  private tap(camera: AddressAndDeviceInfoV2) {
    if (this.film.isOn) return this.film.toggle();
    if (this.state === "waiting") return;
    if (this.state === "failed") return this.askPicture();
    UsageStats.trackEvent("路上", "点击", "路上-路口视频标记查看-播放");
    this.film.show(camera);
  }

  private askPicture() {
    const { camera } = this;
    this.picture = undefined;
    this.change("waiting");
    const ifOpen =
      <T>(step: (value: T) => void) =>
      (value: T) => {
        if (this.camera === camera) step(value);
      };
    // Unlike films, it is asked for by the direction as it stands there
    MyRPC.getRouteRemoteService().getRoadPicAndVideoV2(
      camera?.ipaddress ?? "",
      camera?.sourcepath ?? "",
      "pic",
      new MyAsyncCallback(
        ifOpen((answer) => {
          const [address] = answer?.values() ?? [];
          this.picture = address ? new URL(address, getServerUrl("")).href : undefined;
          this.change(address ? "" : "failed");
        }),
        ifOpen((failure) => {
          this.change("failed");
          reportFailure(failure);
        }),
      ),
    );
  }
}
