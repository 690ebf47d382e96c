import "../resources/kit/map.css";
import "./snapshots.css";
import { html } from "lit-html";
import { MiravEventType } from "../../shared/_enum/MiravEventType";
import * as MapApi from "../core/MapApi";
import * as MobileConstants from "../core/MobileConstants";
import { MyAsyncCallback } from "../core/MyAsyncCallback";
import * as MySession from "../core/MySession";
import * as NativeBridge from "../core/NativeBridge";
import { UserPlace, XcjlPlace } from "../core/places";
import * as UsageStats from "../core/UsageStats";
import { MapPanel } from "../core/ui/MapPanel";
import * as MessageDialog from "../core/ui/MessageDialog";
import { PhoneView } from "../core/ui/PhoneView";
import * as PhotoMessageDialog from "../core/ui/PhotoMessageDialog";
import * as SharePopPanel from "../core/ui/share/SharePopPanel";
import * as DateUtil from "../core/util/DateUtil";
import { directionText } from "../location/direction";
import { picture } from "../resources/picture";
import { MiravEventPoint } from "./MiravEventPointInfo";
import { snapshotMark } from "./snapshotMark";
import { deleteSnapshot, shownSnapshot, shownType } from "./snapshots";

const track = (what: string) => UsageStats.trackEvent("行车记录", "点击", `行车记录-随手拍-查看照片-${what}`);

function insteadOfSnapshot() {
  if (!MySession.user) return new UserPlace("SetupLoginView");
  return shownSnapshot.get() ? undefined : new XcjlPlace("SetupMiravSspListView");
}

/** One snapshot of the mirror, with the place where it was taken. */
export class SetupMiravSspPictureView extends PhoneView {
  override readonly instead = insteadOfSnapshot();
  private readonly snapshot = shownSnapshot.get() ?? new MiravEventPoint();
  private readonly type = MiravEventType.getByCode(this.snapshot.type);
  private readonly panel = new MapPanel();
  private address = "";

  protected override getTitle() {
    const { eventtime } = this.snapshot;
    return [this.type?.name ?? "", eventtime ? DateUtil.format("yyyy-MM-dd HH:mm", eventtime) : ""] as const;
  }

  override init() {
    if (this.type) shownType.put(this.type);
    this.setRightTextButton("删除", () => {
      track("删除");
      MessageDialog.confirm("是否确认删除照片？", () => this.delete());
    });
  }

  override onLoad() {
    super.onLoad();
    this.showPlace();
  }

  protected override content() {
    const { smallPic, imagePath } = this.snapshot;
    const hide = ({ currentTarget }: Event) => {
      (currentTarget as HTMLElement).hidden = true;
    };
    return html`
      <button type="button" class="snapshot_photo" aria-label="全屏查看" @click=${() => this.showLarge()}>
        <img src="data:image/jpeg;base64,${smallPic}" alt="" />
        ${PhotoMessageDialog.isPicture(imagePath ?? "") ? html`<img src=${imagePath} alt="" @error=${hide} />` : ""}
      </button>
      <div class="snapshot_info">
        <p><b>${this.type?.name}</b>${this.address}</p>
        <button type="button" class="snapshot_share" aria-label="分享" @click=${() => this.share()}>
          <img src=${picture("images/2.0/lsh/share6.png")} width="24" height="24" alt="" />
        </button>
      </div>
      <div class="ui-map">${this.panel.element}</div>`;
  }

  private async showPlace() {
    const map = await this.panel.open(this);
    // Only now: who looks for the address while the map is still on its way finds none on a slow line
    const { lng, lat, direction } = this.snapshot;
    if (lng !== null && lat !== null)
      MapApi.getLocation(MapApi.newPoint(lng, lat)).then((found) => {
        this.address = `${found?.address ?? ""}${directionText(direction)}`;
        this.update();
      });
    map.addProviderLogo(0);
    map.setMinZoom(5);
    map.disableDragging();
    const mark = snapshotMark(this.snapshot);
    map.centerAndZoom(mark?.getPosition() ?? MapApi.defaultCenter, 16);
    if (mark) map.addOverlay(mark);
  }

  private showLarge() {
    track("全屏查看");
    PhotoMessageDialog.show(this.snapshot.imagePath ?? "");
  }

  private share() {
    track("分享");
    NativeBridge.takeScreenShot(50);
    SharePopPanel.show({
      text: "我正在使用Miravin后视镜拍摄照片，你也来试试吧！",
      link: MobileConstants.shareLink,
      imageUrl: "localPic",
    });
  }

  private delete() {
    track("删除-确认删除");
    MessageDialog.progress("正在删除照片");
    deleteSnapshot(this.snapshot, new MyAsyncCallback<void>(() => this.goBack()));
  }
}
