import "../resources/kit/photos.css";
import "./snapshots.css";
import { html } from "lit-html";
import { MiravEventType } from "../../shared/_enum/MiravEventType";
import { MyAsyncCallback, reportFailure } from "../core/MyAsyncCallback";
import * as MyPhoneHandlerManager from "../core/MyPhoneHandlerManager";
import * as MySession from "../core/MySession";
import { UserPlace, XcjlPlace } from "../core/places";
import { PagedList } from "../core/ui/PagedList";
import { PhoneView } from "../core/ui/PhoneView";
import type { MiravEventPoint } from "./MiravEventPointInfo";
import {
  deletions,
  fetchSnapshots,
  leftSnapshots,
  loadSnapshots,
  mergeSnapshots,
  shownSnapshot,
  shownType,
} from "./snapshots";

/** The mirror's snapshots of one type. */
export class SetupMiravSspListDetailView extends PhoneView {
  override readonly instead = MySession.user ? undefined : new UserPlace("SetupLoginView");
  protected override readonly next = ["SetupMiravSspPictureView"] as const;
  private readonly type = shownType.get() ?? MiravEventType.拥堵;
  private readonly left = leftSnapshots.take();
  /** Newer ones are on their way, or couldn't be fetched. */
  private isBehind = false;
  private readonly list: PagedList<MiravEventPoint> = new PagedList<MiravEventPoint>(this, {
    // How long a page is, the server alone knows: behind an empty one there is nothing more
    pageSize: 1,
    load: (offset, answer) => {
      const oldest = offset ? this.list.rows.at(-1) : undefined;
      fetchSnapshots(this.type, oldest ? "older" : "newer", oldest, answer);
    },
    refresh: () => this.fetchNewer(reportFailure),
    idOf: ({ id }) => id,
    draw: (snapshots) => this.thumbnails(snapshots),
    emptyText: `您未使用过Miravin后视镜上传过${this.type.name}照片`,
    left: this.left,
  });

  protected override getTitle() {
    return this.type.name;
  }

  override init() {
    this.backButton.text = "随手拍";
    this.own(
      deletions.on((deleted) => {
        this.list.rows = this.list.rows.filter(({ id }) => id !== deleted);
        this.list.update();
      }),
    );
    // Who comes back from one of them finds them as he left them
    if (!this.left) this.list.rows = loadSnapshots(this.type);
    // The first page that ever comes has the newest
    this.isBehind = this.left?.isBehind ?? this.list.rows.length > 0;
    this.list.update();
    this.list.start();
    const askMissing = () => {
      if (this.isBehind && MyPhoneHandlerManager.isOnline) this.fetchNewer(() => {});
    };
    askMissing();
    this.own(MyPhoneHandlerManager.addOnlineHandler(askMissing));
  }

  protected override content() {
    return this.list.element;
  }

  private thumbnails(snapshots: readonly MiravEventPoint[]) {
    const shown = snapshots.filter(({ smallPic }) => smallPic);
    return html`
      <ul class="ui-photos snapshot_thumbs">
        ${shown.map(
          (snapshot, i) => html`
            <li>
              <button type="button" aria-label="${this.type.name}，第${i + 1}张" @click=${() => this.open(snapshot)}>
                <img src="data:image/jpeg;base64,${snapshot.smallPic}" alt="" />
              </button>
            </li>`,
        )}
      </ul>`;
  }

  private open(snapshot: MiravEventPoint) {
    shownSnapshot.put(snapshot);
    leftSnapshots.put({ ...this.list.leave(), isBehind: this.isBehind });
    this.goTo(new XcjlPlace("SetupMiravSspPictureView"));
  }

  /** Page by page, until there is nothing newer: the newest come last. */
  private async fetchNewer(onFailure: (failure: unknown) => void) {
    const { list, type } = this;
    if (!list.rows.length) return list.load();
    this.isBehind = true;
    if (!this.checkOnline()) return;
    await new Promise<void>((resolve) => {
      const fail = (failure: unknown) => {
        resolve();
        onFailure(failure);
      };
      const ask = () => {
        const [newest] = list.rows;
        const take = (page: readonly MiravEventPoint[]) => {
          list.rows = mergeSnapshots(list.rows, page);
          list.update();
          // Who has asked beside this one, as the network was back, can have brought the same page before
          if (list.rows[0] !== newest) return ask();
          this.isBehind = false;
          resolve();
        };
        fetchSnapshots(type, "newer", newest, new MyAsyncCallback(take, fail));
      };
      ask();
    });
  }
}
