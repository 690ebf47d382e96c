import "../resources/kit/list.css";
import "../resources/kit/photos.css";
import "./ssp.css";
import { html, nothing } from "lit-html";
import type { Ssprecord } from "../../shared/model/ssp/Ssprecord";
import * as LocalRecordStore from "../core/LocalRecordStore";
import { MyAsyncCallbackWithoutMessage } from "../core/MyAsyncCallback";
import * as MyPhoneHandlerManager from "../core/MyPhoneHandlerManager";
import * as MyRPC from "../core/MyRPC";
import * as MySession from "../core/MySession";
import { CameraPlace } from "../core/places";
import type { AsyncCallback } from "../core/rpc/RemoteServiceStub";
import { readAddress } from "../core/ui/cleanHtml";
import { PagedList } from "../core/ui/PagedList";
import { PhoneView } from "../core/ui/PhoneView";
import * as PhotoMessageDialog from "../core/ui/PhotoMessageDialog";
import { LocalSsprecordInfo } from "./LocalSsprecordInfo";
import { readState } from "./reportState";

const pageSize = 10;

/** Where the photos of all reports lie; asked for once. */
let pictureBase: string | null = null;

/** What the user has reported, and what became of it. */
export class SetupJBListView extends PhoneView {
  private readonly userId = MySession.getUserId();
  /** The server has listed them since the screen came. */
  private isFresh = false;
  private readonly list = new PagedList<Ssprecord>(this, {
    pageSize,
    load: (offset, answer) => this.load(offset, answer),
    idOf: ({ id }) => id,
    draw: (reports) => html`<div class="ui-stack">${reports.map(drawReport)}</div>`,
    emptyText: "亲，您没有拍摄记录",
    // Officers answer them within some days
    isOfToday: true,
  });

  protected override getTitle() {
    return "拍摄记录";
  }

  override init() {
    this.leadBackTo(new CameraPlace("SetupPwtServiceView"));
    if (!MySession.user) return;
    this.list.rows = LocalRecordStore.load(LocalSsprecordInfo, this.userId)?.localSsprecord ?? [];
    this.list.update();
    if (MyPhoneHandlerManager.isOnline || !this.list.rows.length) this.list.load();
    // On a bad line the list can come without the address of its photos
    this.own(MyPhoneHandlerManager.addOnlineHandler(() => (this.isFresh ? this.findPhotos() : this.list.load())));
  }

  override onLoad() {
    super.onLoad();
    this.checkLogin();
  }

  protected override content() {
    return MySession.user ? this.list.element : nothing;
  }

  /** The server counts from the first report. */
  private load(offset: number, answer: AsyncCallback<readonly Ssprecord[]>) {
    this.findPhotos();
    const { phoneNo = null } = MySession.user ?? {};
    const city = MySession.getCurrentCityCode();
    MyRPC.getSspRemoteService().getSsprecord(this.userId, offset + pageSize, city, phoneNo, {
      onSuccess: (reports: Ssprecord[] | null) => {
        this.isFresh = true;
        if (reports?.length) {
          // Those that stand there come again, with what an officer has said of them meanwhile
          this.list.rows = reports.slice(0, offset);
          const record = LocalSsprecordInfo.of({ localSsprecord: reports, time: new Date() });
          LocalRecordStore.save(LocalSsprecordInfo, record, this.userId);
        }
        answer.onSuccess(reports?.slice(offset) ?? []);
      },
      onFailure: answer.onFailure,
    });
  }

  private findPhotos() {
    if (pictureBase) return;
    const answer = new MyAsyncCallbackWithoutMessage<string | null>((base) => {
      pictureBase = base;
      this.list.update();
    });
    MyRPC.getSspRemoteService().getSspRequestUrl(MySession.getCurrentCityCode(), answer);
  }
}

function drawReport(report: Ssprecord) {
  const { gatherTime, carNum, rname, typename } = report;
  if (!gatherTime || !carNum || !rname || !typename) return nothing;
  const { text, chip, reason } = readState(report);
  const photos = [report.photoid1, report.photoid2, report.photoid3].map(
    (id) => (pictureBase && id && readAddress(`${pictureBase}/getrecordimage?src=${id}`)) || "",
  );
  return html`
    <article class="ui-card jubao">
      <div class="jubao_head">${gatherTime.slice(0, 16)}<span class="ui-chip ${chip ?? ""}">${text}</span></div>
      <p>${carNum} :\u00a0${rname}</p>
      ${reason ? html`<p class="jubao_reason">${reason}</p>` : nothing}
      <ul class="ui-photos">
        ${photos.map((address, i) => html`<li>${address ? drawPhoto(photos, i) : nothing}</li>`)}
      </ul>
    </article>`;
}

const drawPhoto = (photos: readonly string[], first: number) => html`
  <button type="button" aria-label="查看第${first + 1}张照片" @click=${() => PhotoMessageDialog.show(photos, { first })}>
    <img src=${photos[first]} alt="" loading="lazy" />
  </button>`;
