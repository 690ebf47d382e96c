import { html } from "lit-html";
import { restTaps } from "../../../platform/kit/restTaps";
import { isOnWifi } from "../../../platform/phone/isOnWifi";
import { bindToScreen, isScreenGone } from "../../../sdk/screenBound";
import type { DrivingRecordInfoNew } from "../../shared/model/DrivingRecordInfoNew";
import { leaveIfNotLoggedIn, MyAsyncCallback } from "../core/MyAsyncCallback";
import * as MyPhoneHandlerManager from "../core/MyPhoneHandlerManager";
import * as MyRPC from "../core/MyRPC";
import * as MySession from "../core/MySession";
import { UserPlace } from "../core/places";
import type { AsyncCallback } from "../core/rpc/RemoteServiceStub";
import * as UsageStats from "../core/UsageStats";
import * as MessageDialog from "../core/ui/MessageDialog";
import { PagedList } from "../core/ui/PagedList";
import { PhoneView } from "../core/ui/PhoneView";
import * as SharePopPanel from "../core/ui/share/SharePopPanel";
import * as Toast from "../core/ui/Toast";
import * as filmSaves from "./filmSaves";
import { type Playable, VideoPanel } from "./VideoPanel";
import { videoMsgPanel } from "./videoMsgPanel";
import * as XcjlStoreUtil from "./XcjlStoreUtil";

type Film = DrivingRecordInfoNew;

const track = (label: string) => UsageStats.trackEvent("行车记录", "点击", `行车记录-报案视频-${label}`);

/** What the user's mirror has filmed: to be played, kept on the phone, shared and deleted. */
export class SetupBaspMainView extends PhoneView {
  override readonly instead = MySession.user ? undefined : new UserPlace("SetupLoginView");
  // A film over the whole display covers the header, and a finger on it doesn't lead back
  protected override showHeader = true;
  protected override swipesBack = true;
  private player: { id: number | null; panel: VideoPanel } | undefined;
  /** Counts the taps that want to see a film: only the last one is followed. */
  private wish = 0;
  /** Without a network only what the phone has kept is of use. */
  private showsKeptOnly = !MyPhoneHandlerManager.isOnline;
  private readonly list: PagedList<Film> = new PagedList<Film>(this, {
    load: (_, answer) => this.fetch(answer),
    hasMore: () => false,
    refresh: () => this.refreshList(),
    idOf: ({ id }) => id,
    draw: (films, inSteps) => html`<div class="ui-group">${inSteps(films).map((film) => this.row(film))}</div>`,
    emptyText: "您未使用Miravin后视镜上传行车记录视频",
    endText: "",
  });

  protected override getTitle() {
    return "行车视频";
  }

  override init() {
    this.backButton.text = "行车记录";
    this.setRightPictureButton("images/xcjl/refresh.png", "刷新", () => this.refreshList());
    if (!this.showStoredRecords() || (this.showsKeptOnly && !this.list.rows.length)) this.list.load();
    this.own(() => this.endPlayer());
    this.own(filmSaves.onChange((hasEnded) => (hasEnded ? this.showStoredRecords() : this.list.update())));
    this.own(MyPhoneHandlerManager.addPauseHandler(() => this.player?.panel.pause()));
    this.own(
      MyPhoneHandlerManager.addOnlineHandler(() => {
        this.showsKeptOnly = false;
        this.showStoredRecords();
      }),
    );
  }

  override update() {
    const { player, list } = this;
    list.element.inert = player?.panel.isFull ?? false;
    list.update();
    super.update();
  }

  protected override content() {
    return html`${this.player?.panel.element}${this.list.element}`;
  }

  private row(film: Film) {
    const panel = this.player?.id === film.id ? this.player.panel : undefined;
    return videoMsgPanel(film, {
      state: filmSaves.stateOf(film),
      isCurrent: panel !== undefined,
      isPlaying: panel?.isPlaying ?? false,
      onPlay: () => this.play(film, () => this.playFromServer(film)),
      onTime: () => this.play(film, () => filmSaves.save(film)),
      onShare: () => this.share(film),
      onSave: () => this.download(film),
      onDelete: () => this.delete(film),
    });
  }

  /** Answers whether the phone knows of any films, or of none: otherwise the server has never been asked. */
  private showStoredRecords() {
    const store = XcjlStoreUtil.loadRecordStore();
    if (!store) return false;
    this.list.rows = XcjlStoreUtil.newestFirst(store.videoListNew).filter(
      ({ localSourcePath }) => !this.showsKeptOnly || localSourcePath,
    );
    this.list.update();
    return true;
  }

  private fetch({ onSuccess, onFailure }: AsyncCallback<readonly Film[]>) {
    MessageDialog.progress("刷新列表中！");
    const take = (fetched: readonly Film[] | null) => {
      this.showsKeptOnly = false;
      if (!XcjlStoreUtil.mergeFetchedRecords(fetched ?? [])) this.endPlayer();
      onSuccess(XcjlStoreUtil.newestFirst(XcjlStoreUtil.loadRecordStore()?.videoListNew ?? []));
    };
    const fail = (failure: unknown) => {
      this.tellFailure(failure);
      onFailure(failure);
    };
    const { userId = null, phoneNo = null, currentVehicle } = MySession.user ?? {};
    const answer = new MyAsyncCallback(take, fail);
    MyRPC.getXcjlRemoteService().fetchRecordInfo1(userId, phoneNo, currentVehicle?.hphm ?? null, answer);
  }

  /** Brings what is new to the films that stand there. */
  private async refreshList() {
    const { list } = this;
    if (!list.rows.length) return list.load();
    await new Promise<void>((end) => {
      const take = (films: readonly Film[]) => {
        list.rows = films;
        list.update();
        end();
      };
      this.fetch({ onSuccess: take, onFailure: () => end() });
    });
  }

  private tellFailure(failure: unknown) {
    if (!leaveIfNotLoggedIn(failure)) Toast.show("网络不给力", 3000);
  }

  /** Plays the copy on the phone, which needs no network; where there is none, something else happens. */
  private play(film: Film, otherwise: () => void) {
    track("播放");
    const wish = ++this.wish;
    if (this.player?.id === film.id) return this.player.panel.toggle();
    const take = bindToScreen((copy: Playable | undefined) => {
      if (isScreenGone() || this.wish !== wish) copy?.close?.();
      else if (copy) this.showPlayer(film, copy);
      else otherwise();
    });
    filmSaves.openCopy(film).then(take);
  }

  private playFromServer(film: Film) {
    if (!this.checkOnline()) return;
    const { wish } = this;
    const take = (address: string) => {
      if (isScreenGone() || this.wish !== wish) return;
      this.showPlayer(film, { address });
      filmSaves.save(film, { address });
    };
    const ask = () => {
      MessageDialog.progress("信息加载中...");
      filmSaves.askAddress(film, new MyAsyncCallback(take, (failure) => this.tellFailure(failure)));
    };
    if (isOnWifi()) ask();
    else MessageDialog.confirm("当前为非WIFI网络，播放视频需要消耗较大流量", ask);
  }

  private showPlayer({ id }: Film, film: Playable) {
    restTaps(); // the rows move down, and the second of two quick taps would stop the film
    this.endPlayer();
    this.player = { id, panel: new VideoPanel(film, () => this.followPlayer()) };
    this.followPlayer();
  }

  private endPlayer() {
    this.player?.panel.end();
    this.player = undefined;
    this.followPlayer();
  }

  private followPlayer() {
    this.showHeader = this.swipesBack = !this.player?.panel.isFull;
    this.update();
  }

  private download(film: Film) {
    if (!this.checkOnline()) return;
    track("下载");
    if (isOnWifi()) filmSaves.save(film);
    else MessageDialog.confirm("当前为非WIFI网络，下载视频需要消耗较大流量", () => filmSaves.save(film));
  }

  private share({ encryptId }: Film) {
    track("分享");
    SharePopPanel.show({
      type: "video",
      text: "自从有了这宝贝，行走江湖不湿鞋了...",
      link: `${MyRPC.serverBaseUrl()}html/ShareVideo.html?${encodeURI(`id=${encryptId}`)}`,
    });
  }

  private delete(film: Film) {
    if (!this.checkOnline()) return;
    const refresh = bindToScreen(() => {
      this.showStoredRecords();
      this.refreshList();
    });
    MessageDialog.confirm("是否确认删除视频!", () => {
      track("删除-确认删除");
      MessageDialog.progress("删除中...");
      const take = (code: number | null) => {
        if (code !== 0) return;
        if (this.player?.id === film.id) this.endPlayer();
        filmSaves.remove(film).then(refresh);
      };
      const answer = new MyAsyncCallback(take, (failure) => this.tellFailure(failure));
      MyRPC.getXcjlRemoteService().delVideo(film.id, answer);
    });
  }
}
