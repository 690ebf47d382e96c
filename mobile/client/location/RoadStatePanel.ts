import "../resources/kit/map.css";
import { html, nothing, render } from "lit-html";
import * as phone from "../../../platform/phone/phone";
import { bindToScreen } from "../../../sdk/screenBound";
import type { EventPointComment } from "../../shared/model/EventPointComment";
import * as MobileConstants from "../core/MobileConstants";
import { MyAsyncCallback, MyAsyncCallbackWithoutMessage, reportFailure } from "../core/MyAsyncCallback";
import * as MyFactoryImpl from "../core/MyFactoryImpl";
import * as MyRPC from "../core/MyRPC";
import { LocationPlace } from "../core/places";
import type { AsyncCallback } from "../core/rpc/RemoteServiceStub";
import * as UsageStats from "../core/UsageStats";
import { coverPage } from "../core/ui/coverPage";
import * as PhotoMessageDialog from "../core/ui/PhotoMessageDialog";
import * as SharePopPanel from "../core/ui/share/SharePopPanel";
import { picture } from "../resources/picture";
import { pictureAddresses, shareCount, shareText, timeLines } from "./eventTexts";
import { commentedEvent, kindOf, type RoadEvent } from "./roadEvents";

const SMALL_PICTURES = 4;
const PICTURES = 9;

/**
 * An event on the road, over the whole page: what, where and when it is, its pictures, and what others think of it. It keeps
 * its numbers while it is closed.
 */
export class RoadStatePanel {
  private readonly event: RoadEvent;
  private readonly element = document.createElement("div");
  private comments: EventPointComment[] = [];
  private commentCount = 0;
  private shares = 0;
  private likes = 0;
  /** The like that the server doesn't count in `likes` yet. */
  private ownLike = 0;
  /** This phone has liked it, or is just telling the server so. */
  private isLiked = false;
  private areNumbersKnown = false;
  /** Uncovers the page; there only while the panel is shown. */
  private release: (() => void) | undefined;

  constructor(event: RoadEvent) {
    this.event = event;
    this.element.className = "ui-event";
    this.element.role = "dialog";
    this.element.ariaModal = "true";
    this.element.ariaLabel = this.kind;
  }

  show() {
    if (this.release) return;
    this.release = coverPage(() => this.close());
    this.draw();
    document.body.append(this.element);
    this.element.querySelector("button")?.focus({ preventScroll: true });
    this.askNumbers();
  }

  close() {
    this.release?.();
    this.release = undefined;
    this.element.remove();
  }

  private get kind() {
    return kindOf(this.event)?.name ?? "";
  }

  /** Others share it all the time; the rest is asked for until it is known. What fails is told once. */
  private async askNumbers() {
    const id = this.event.eventId;
    const service = MyRPC.getUserRemoteService();
    const ask = async <T>(call: (answer: AsyncCallback<T>) => void, take: (value: T) => void) => {
      take(await new Promise<T>((resolve, reject) => call(new MyAsyncCallbackWithoutMessage(resolve, reject))));
      this.draw();
    };
    const report = bindToScreen((failure: unknown) => this.release && reportFailure(failure));
    const calls = [
      ask<number | bigint | null>(
        (answer) => service.getXclkShareSum(id, answer),
        (sum) => (this.shares = Number(sum)),
      ),
    ];
    if (!this.areNumbersKnown) {
      calls.push(
        ask<(EventPointComment | null)[] | null>(
          (answer) => service.getXclkComment(id, 0, answer),
          (page) => (this.comments = (page ?? []).filter((comment) => comment !== null)),
        ),
        ask<number | bigint | null>(
          (answer) => service.getXclkCommentCount(id, answer),
          (count) => (this.commentCount = Number(count)),
        ),
        ask<number | null>(
          (answer) => service.getZanValue(id, answer),
          (count) => (this.likes = Number(count)),
        ),
        ask<boolean | null>(
          (answer) => service.getZanState(id, deviceId(), answer),
          (isLiked) => {
            if (isLiked) this.ownLike = 0;
            this.isLiked ||= Boolean(isLiked);
          },
        ),
      );
    }
    const answers = await Promise.allSettled(calls);
    const failed = answers.find((answer) => answer.status === "rejected");
    if (failed) report(failed.reason);
    else this.areNumbersKnown = true;
  }

  private draw() {
    const { event, comments, isLiked } = this;
    const { eventName, eventContent } = event;
    const small = pictureAddresses(event, "small").slice(0, SMALL_PICTURES);
    const icon = kindOf(event)?.icon;
    const count = (color: string, number: string | number) =>
      html`<span class="ui-event_count" style="--count: ${color}"><b>${number}</b></span>`;
    render(
      html`
        <div class="ui-event_bar">${icon ? html`<img src=${picture(icon)} width="28" height="28" alt="" />` : nothing}<span>${this.kind}</span></div>
        <div class="ui-event_band">
          ${
            small.length
              ? html`
                  <button type="button" class="ui-event_pictures" aria-label="现场照片" style="--beside: ${small.length > 1 ? 2 : 1}" @click=${() => this.showPictures()}>
                    ${small.map((address) => html`<img src=${address} alt="" />`)}
                  </button>`
              : nothing
          }
          <div class="ui-event_text">
            <div>${eventName}</div>
            <div>${eventContent}</div>
            <div>${timeLines(event).map((line) => html`<div>${line}</div>`)}</div>
            <div class="ui-event_row">
              ${count("#f36731", this.likes + this.ownLike)}${count("#ffb64a", this.commentCount)}${count("#49cce4", shareCount(this.shares))}
            </div>
            <div class="ui-event_row">
              <button type="button" class="ui-touch" aria-label="赞" aria-pressed=${isLiked} @click=${() => this.like()}>
                <img src=${picture(isLiked ? "images/2.0/lsh/good2.png" : "images/2.0/lsh/good.png")} width="24" height="24" alt="" />
              </button>
              <button type="button" class="ui-touch" aria-label="评论" @click=${() => this.openComments(comments)}>
                <img src=${picture("images/2.0/lsh/talk.png")} width="24" height="24" alt="" />
              </button>
              <button type="button" class="ui-touch" aria-label="分享" @click=${() => this.share()}>
                <img src=${picture("images/2.0/lsh/share3.png")} width="24" height="24" alt="" />
              </button>
            </div>
          </div>
        </div>
        <button type="button" class="ui-close" aria-label="关闭" @click=${() => this.close()}></button>`,
      this.element,
    );
  }

  private track(what: string) {
    UsageStats.trackEvent("行车路况", "点击", `行车路况-${this.kind}事件查看-${what}`);
  }

  private showPictures() {
    PhotoMessageDialog.show(pictureAddresses(this.event, "whole").slice(0, PICTURES), { isCounted: true });
  }

  /** It counts at once, and is taken back when the server doesn't want it. */
  private like() {
    this.track("赞");
    if (this.isLiked) return;
    const count = (isLiked: boolean) => {
      this.isLiked = isLiked;
      this.ownLike = Number(isLiked);
      this.draw();
    };
    count(true);
    const fail = (failure: unknown) => {
      count(false);
      reportFailure(failure);
    };
    const answer = new MyAsyncCallback<boolean | null>((isAccepted) => isAccepted || count(false), fail);
    MyRPC.getUserRemoteService().addZanValue(this.event.eventId, deviceId(), answer);
  }

  private openComments(comments: EventPointComment[]) {
    this.track("吐槽");
    commentedEvent.put({ event: this.event, comments });
    MyFactoryImpl.goTo(new LocationPlace("SetupStatusTucaoView"));
  }

  /** It counts when the sheet opens, whether or not the user then shares. */
  private share() {
    this.track("分享");
    const imageUrl = pictureAddresses(this.event, "small").at(-1);
    SharePopPanel.show({ text: shareText(this.event), link: MobileConstants.shareLink, ...(imageUrl && { imageUrl }) });
    const take = (sum: number | bigint | null) => {
      this.shares = Number(sum);
      this.draw();
    };
    MyRPC.getUserRemoteService().addXclkShareSum(this.event.eventId, new MyAsyncCallbackWithoutMessage(take));
  }
}

const deviceId = () => phone.device()?.uuid ?? "";
