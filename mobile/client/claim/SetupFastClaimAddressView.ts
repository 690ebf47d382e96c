import "../resources/kit/list.css";
import { html, nothing } from "lit-html";
import { findExactPosition } from "../core/findPosition";
import * as MapApi from "../core/MapApi";
import * as MySession from "../core/MySession";
import { UserPlace } from "../core/places";
import { MapPanel } from "../core/ui/MapPanel";
import { PhoneView } from "../core/ui/PhoneView";
import { callLink } from "../insurance/callLink";
import { picture } from "../resources/picture";
import { distanceText, loadPoints, openedPoint } from "./claimPoints";
import type { FastClaimAddress } from "./FastClaimAddressInfos";

const iconOf = (isChosen: boolean) => ({
  url: picture(isChosen ? "images/2.0/core/dingwei.png" : "images/2.0/core/dingwei01.png"),
  size: [38, 38] as const,
  anchor: [19, 36] as const,
});

/** The places that settle minor accidents on a map; one of them with its address and number. */
export class SetupFastClaimAddressView extends PhoneView {
  override readonly instead = MySession.user ? undefined : new UserPlace("SetupLoginView");
  protected override readonly swipesBack = false;
  private readonly panel = new MapPanel();
  private readonly markers = new Map<FastClaimAddress, MapApi.Marker>();
  private chosen = openedPoint.get()?.point;
  private fix = openedPoint.get()?.fix;

  protected override getTitle() {
    return "快撤理赔点地址";
  }

  override init() {
    const stop = findExactPosition((position) => {
      this.fix = MapApi.toPoint(position);
      this.update();
    });
    this.own(stop);
  }

  override async onLoad() {
    super.onLoad();
    const map = await this.panel.open(this);
    map.addProviderLogo(0);
    const { chosen } = this;
    const isChosen = ({ longitude, latitude }: FastClaimAddress) =>
      longitude === chosen?.longitude && latitude === chosen?.latitude;
    const points = [...(chosen ? [chosen] : []), ...loadPoints().filter((point) => !isChosen(point))];
    if (chosen) map.centerAndZoom(MapApi.toPoint(chosen), 16);
    else if (points.length) map.setViewport(points.map(MapApi.toPoint));
    else map.centerAndZoom(MapApi.defaultCenter, 16);
    for (const point of points) {
      const marker = new MapApi.Marker(MapApi.toPoint(point), iconOf(point === chosen), point.name ?? "");
      marker.onClick(() => this.choose(point, map));
      map.addOverlay(marker);
      this.markers.set(point, marker);
    }
  }

  protected override content() {
    const { chosen, fix } = this;
    return html`
      <div class="ui-map">${this.panel.element}</div>
      ${
        chosen
          ? html`
            <section class="ui-row" aria-label="理赔点" aria-live="polite">
              <div class="boxflex1">
                <div class="horizontal"><b>${chosen.name}</b><span class="claim_distance">${distanceText(fix, chosen)}</span></div>
                <div class="ui-sub">${chosen.placeName}</div>
                <div>${chosen.telNo}</div>
              </div>
              ${callLink(chosen.telNo)}
            </section>`
          : nothing
      }`;
  }

  private choose(point: FastClaimAddress, map: MapApi.CityMap) {
    this.chosen = point;
    for (const [other, marker] of this.markers) marker.setIcon(iconOf(other === point));
    map.panTo(MapApi.toPoint(point));
    this.update();
  }
}
