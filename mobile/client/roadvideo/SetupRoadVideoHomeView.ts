import "../resources/kit/article.css";
import "../resources/kit/list.css";
import "./cameras.css";
import { html, nothing } from "lit-html";
import { restTaps } from "../../../platform/kit/restTaps";
import type { AddressAndDeviceInfoV2 } from "../../shared/model/AddressAndDeviceInfoV2";
import { ExpType } from "../../shared/model/ExpType";
import type { URoadLineInfo } from "../../shared/model/URoadLineInfo";
import { WebTransException } from "../../shared/wire/WebTransException";
import * as LocalRecordStore from "../core/LocalRecordStore";
import * as LoginEvent from "../core/LoginEvent";
import { MyAsyncCallback, MyAsyncCallbackWithoutMessage, reportFailureUnlessOffline } from "../core/MyAsyncCallback";
import * as MyPhoneHandlerManager from "../core/MyPhoneHandlerManager";
import * as MyRPC from "../core/MyRPC";
import * as MySession from "../core/MySession";
import { RoadVideoPlace, UserPlace } from "../core/places";
import * as UsageStats from "../core/UsageStats";
import { Asked } from "../core/ui/Asked";
import * as MessageDialog from "../core/ui/MessageDialog";
import { PhoneView } from "../core/ui/PhoneView";
import { noDataPanel } from "../core/ui/placeholders";
import * as DateUtil from "../core/util/DateUtil";
import { picture } from "../resources/picture";
import { CameraVisit, cameraVisit, filmsFirst, MOST_ROADS, savedRoad } from "./cameraVisit";
import { DeviceInfo } from "./DeviceInfo";
import { type Crossing, type District, rowText, toDistricts } from "./districts";
import { wasShown } from "./GuideView";
import { showGuide } from "./showGuide";

const PATIENCE = 3000;

const track = (label: string) => UsageStats.trackEvent("交通路况", "onclick", label);

/** The crossings with road cameras by district, beside the roads that the user has saved. */
export class SetupRoadVideoHomeView extends PhoneView {
  protected override readonly next = ["SetupRoadPicInfoView"] as const;
  private readonly visit = cameraVisit.get() ?? new CameraVisit();
  private readonly isKnown = wasShown("SetupRoadVideoHomeView");
  private districts: District[] | undefined;
  /** The crossings that cost nothing, by the texts of their rows. */
  private free: readonly (string | null)[] | undefined;
  /** A tap that came before them. */
  private afterFree: (() => void) | undefined;
  /** The crossing that was tapped last; what comes late for another one counts no more. */
  private wanted: Crossing | undefined;

  private readonly cameras = new Asked<(AddressAndDeviceInfoV2 | null)[] | null>(
    this,
    (answer) => MyRPC.getRouteRemoteService().getAddressLablesV3(answer),
    {
      take: (cameras) => this.takeCameras(cameras),
      onFailure: (failure) => this.districts && reportFailureUnlessOffline(failure),
    },
  );
  private readonly roads = new Asked<(URoadLineInfo | null)[] | null>(
    this,
    (answer) => MyRPC.getRouteRemoteService().getMyRoadLineInfo(answer),
    {
      take: (roads) => {
        this.visit.roads = (roads ?? []).filter((road) => road !== null);
        // They push the crossings aside, and a tap on one can cost points
        if (this.visit.roads.length) restTaps();
      },
      onFailure: (failure) => this.districts && reportFailureUnlessOffline(failure),
    },
  );
  private readonly freeRoads = new Asked<(string | null)[] | null>(
    this,
    (answer) => MyRPC.getRouteRemoteService().getFreeVideoRoad(answer),
    {
      take: (free) => {
        this.free = free ?? [];
        this.afterFree?.();
      },
      onFailure: (failure) => {
        if (this.afterFree) this.afterFree();
        else if (this.districts && MyPhoneHandlerManager.isOnline && !isRefusal(failure)) tellBadNetwork();
      },
    },
  );

  protected override getTitle() {
    return "路况视频";
  }

  override init() {
    cameraVisit.put(this.visit);
    this.freeRoads.ask();
    // Without a network nobody knows yet who is there
    this.own(LoginEvent.on((loggedIn) => loggedIn && this.load()));
    if (this.isKnown) this.load();
  }

  override onLoad() {
    super.onLoad();
    if (this.isKnown) return;
    const text = "点一个路口，就能看到现在的路况。收藏的路线会出现在左边";
    showGuide("SetupRoadVideoHomeView", "images/guide/zhiying02.jpg", text, () => this.load());
  }

  protected override content() {
    const { roads } = this.visit;
    return html`
      <div class="ui-scroll ui-pad">
        ${roads.length >= MOST_ROADS ? html`<p class="camera_full">我的路况保存已满，目前只能浏览不能保存</p>` : nothing}
        <div class="camera_places">
          ${roads.length ? html`<div class="camera_places_roads">${roads.map((road) => this.drawRoad(road))}</div>` : nothing}
          ${this.drawDistricts()}
        </div>
      </div>`;
  }

  private load() {
    const stored = LocalRecordStore.load(DeviceInfo);
    if (stored) this.districts = toDistricts(stored.addressAndDeviceInfo);
    if (!stored?.lastModified || !DateUtil.isSameDay(stored.lastModified, new Date())) this.cameras.ask();
    if (MySession.user && !this.visit.roads.length) this.roads.ask();
    this.update();
  }

  /** A list of yesterday stays until the next visit. */
  private takeCameras(cameras: (AddressAndDeviceInfoV2 | null)[] | null) {
    if (cameras) {
      const addressAndDeviceInfo = cameras.filter((camera) => camera !== null);
      LocalRecordStore.save(DeviceInfo, DeviceInfo.of({ addressAndDeviceInfo }));
    }
    this.districts ??= toDistricts(cameras ?? []);
  }

  private drawDistricts() {
    const { districts } = this;
    if (!districts) return html`<div class="boxflex1">${this.cameras.draw(() => nothing)}</div>`;
    if (!districts.length) return html`<div class="boxflex1">${noDataPanel("暂未有相关信息")}</div>`;
    const opened = districts.find(({ name }) => name === this.visit.district) ?? districts[0];
    return html`
      <div class="ui-group">
        ${districts.map(
          (district) => html`
            <details class="ui-question" ?open=${district === opened}>
              <summary class="ui-row" @click=${closeOthers}>${district.name}<i class="icon_arrow"></i></summary>
              <div>
                ${district.crossings.map(
                  (crossing) => html`
                    <button type="button" class="ui-row" @click=${() => this.tap(crossing, district)}>${rowText(crossing)}</button>`,
                )}
              </div>
            </details>`,
        )}
      </div>`;
  }

  private drawRoad(road: URoadLineInfo) {
    const open = () => {
      track("jtlkMapClick");
      savedRoad.put(road);
      this.goTo(new RoadVideoPlace("SetupMyRoadVideoView"));
    };
    return html`
      <div class="camera_places_road">
        <button type="button" @click=${open}>
          <img src=${picture("images/route/roadvideo/myroute.png")} width="126" height="66" alt="" /><span>${road.lineName}</span>
        </button>
        <button type="button" aria-label="删除${road.lineName}" @click=${() => this.askToDelete(road)}>
          <img src=${picture("images/route/roadvideo/delete.png")} width="20" height="20" alt="" />
        </button>
      </div>`;
  }

  private askToDelete(road: URoadLineInfo) {
    MessageDialog.confirm("是否需要删除路况信息？", () => {
      MessageDialog.progress("删除路线中...");
      const { visit } = this;
      const answer = new MyAsyncCallback(() => {
        track("jtlkDelete");
        visit.roads = visit.roads.filter(({ id }) => id !== road.id);
        restTaps();
        this.update();
      });
      MyRPC.getRouteRemoteService().delMyRoadLineInfo(String(road.id), answer);
    });
  }

  private tap(crossing: Crossing, { name }: District) {
    track("jtlkList");
    if (!this.checkOnline()) return;
    this.wanted = crossing;
    const open = () => {
      this.visit.crossing = crossing.cameras;
      this.visit.district = name;
      this.goTo(new RoadVideoPlace(filmsFirst.get() ? "SetupRoadVideoView" : "SetupRoadPicInfoView"));
    };
    const decide = () => {
      this.afterFree = undefined;
      if (this.free?.some((free) => free?.includes(rowText(crossing)))) {
        MessageDialog.hide();
        open();
      } else this.askForPayment(crossing, open);
    };
    // Until the crossing opens a box keeps further taps away
    MessageDialog.progress("信息加载中...");
    if (this.free) return decide();
    this.afterFree = decide;
    if (this.freeRoads.failure) this.freeRoads.ask();
    this.after(PATIENCE, () => this.afterFree === decide && decide());
  }

  /** Who has paid once sees all crossings for the rest of the day. */
  private askForPayment(crossing: Crossing, open: () => void) {
    const { user } = MySession;
    if (!user) return this.askForLogin();
    const answer = new MyAsyncCallback<boolean | null>((hasPaid) => {
      if (this.wanted !== crossing) return;
      if (hasPaid) return open();
      MessageDialog.confirm("观看该路口视频将消耗5经验值，扣取成功后今天内可查看所有路口视频。", () => this.pay(open));
    });
    MyRPC.getUserRemoteService().getVideoExp(String(user.userId), answer);
  }

  private pay(open: () => void) {
    MessageDialog.progress("信息加载中...");
    const answer = new MyAsyncCallback<number | null>(
      (left) => {
        if (left === null || left < 0) return MessageDialog.alert("您的经验值不足于观看本次视频...");
        const { user } = MySession;
        if (!user) return this.askForLogin();
        MyRPC.getUserRemoteService().updateVideoExp(String(user.userId), new MyAsyncCallbackWithoutMessage());
        open();
      },
      (failure) => (isRefusal(failure) ? reportFailureUnlessOffline(failure) : tellBadNetwork()),
    );
    MyRPC.getUserRemoteService().newExp(ExpType.WatchRoadVideo, null, answer);
  }

  private askForLogin() {
    MessageDialog.alert("登录超时,请重新登录...", () => this.goTo(new UserPlace("SetupLoginView")));
  }
}

/** One district at most is open. Older browsers don't see to that themselves, and none keeps the tapped one in sight. */
function closeOthers({ currentTarget }: Event) {
  const heading = currentTarget as HTMLElement;
  for (const district of heading.closest(".ui-group")?.querySelectorAll("details") ?? [])
    district.open &&= district.contains(heading);
  heading.scrollIntoView({ block: "nearest" });
  // It may have moved away from the finger, and a tap on a crossing can cost points
  restTaps();
}

const isRefusal = (failure: unknown) => failure instanceof WebTransException;
const tellBadNetwork = () => MessageDialog.alert("你的网络好像有点问题,请重试!");
