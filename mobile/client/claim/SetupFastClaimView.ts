import "../insurance/insurance.css";
import "../resources/kit/list.css";
import "../resources/kit/pay.css";
import { html, nothing } from "lit-html";
import type { ClaimDetail } from "../../shared/model/ClaimDetail";
import { findExactPosition } from "../core/findPosition";
import * as LocalRecordStore from "../core/LocalRecordStore";
import { type Point, toPoint } from "../core/MapApi";
import * as MyRPC from "../core/MyRPC";
import * as MySession from "../core/MySession";
import { ClaimPlace, UserPlace } from "../core/places";
import { Asked } from "../core/ui/Asked";
import { PhoneView } from "../core/ui/PhoneView";
import { noDataPanel } from "../core/ui/placeholders";
import { picture } from "../resources/picture";
import { distanceText, loadPoints, openedPoint, sortByDistance } from "./claimPoints";
import { FastClaimAddress, FastClaimAddressInfos } from "./FastClaimAddressInfos";

const service = "kclb_close";
/** The kind of places that the list asks for. */
const kind = "2";

/** What to do after a minor accident, and where: the nearest place first. */
export class SetupFastClaimView extends PhoneView {
  override readonly instead = MySession.user ? undefined : new UserPlace("SetupLoginView");
  protected override readonly next = ["SetupFastClaimAddressView"] as const;
  private points: readonly FastClaimAddress[] = loadPoints();
  private fix: Point | undefined;
  /** The places that the phone knows stand for themselves. */
  private readonly asked = new Asked<ClaimDetail[] | null>(
    this,
    (answer) => {
      const { phoneNo = null, currentVehicle } = MySession.user ?? {};
      const plate = currentVehicle?.hphm ?? null;
      MyRPC.getFastClaimRemoteService().getClaimDetailList(phoneNo, plate, kind, "", answer);
    },
    { take: (answer) => this.take(answer) },
  );

  protected override getTitle() {
    return MySession.getServiceName(service) ?? "快撤理赔点告知";
  }

  override init() {
    const stop = findExactPosition((position) => {
      this.fix = toPoint(position);
      this.update();
    });
    this.own(stop);
    this.asked.ask();
  }

  protected override content() {
    return html`
      <div class="ui-scroll ui-pad">
        <p class="ui-card insure_text">对于“人未伤，车能动”的交通事故，为避免引发二次事故及交通阻塞，在<b>确保安全的情况下对事故现场进行拍照取证后</b>可双方协商前往“快撤理赔”服务点进行处理。</p>
        <section class="ui-card"><h2 class="ui-cardtitle">快撤理赔点地址及联系方式</h2>${this.list()}</section>
      </div>`;
  }

  private list() {
    const { points, fix } = this;
    if (points.length)
      return html`<div class="ui-group">${sortByDistance(points, fix).map((point) => this.row(point))}</div>`;
    return this.asked.draw(() => noDataPanel("暂未有相关信息"));
  }

  private row(point: FastClaimAddress) {
    const distance = distanceText(this.fix, point);
    const open = () => {
      openedPoint.put({ point, fix: this.fix });
      this.goTo(new ClaimPlace("SetupFastClaimAddressView"));
    };
    return html`
      <button type="button" class="ui-row" @click=${open}>
        <span class="boxflex1">
          <span class="horizontal">
            <span class="ui-oneline">${point.name}</span>
            ${
              distance
                ? html`<span class="claim_distance"><img src=${picture("images/bx/distance.png")} width="16" height="16" alt="" />${distance}</span>`
                : nothing
            }
          </span>
          <span class="ui-sub ui-oneline">${point.placeName}</span>
        </span>
        <i class="icon_arrow"></i>
      </button>`;
  }

  private take(answer: readonly ClaimDetail[] | null) {
    MySession.clearNewServiceInfo(service);
    if (!answer?.length) return;
    const list = answer.map(({ code, latitude, longitude, name, placeName, telNo }) =>
      FastClaimAddress.of({ code, latitude, longitude, name, placeName, telNo }),
    );
    this.points = list;
    const infos = FastClaimAddressInfos.of({ fastClaimAddressList: list, lastModified: new Date() });
    LocalRecordStore.save(FastClaimAddressInfos, infos, MySession.getUserId());
  }
}
