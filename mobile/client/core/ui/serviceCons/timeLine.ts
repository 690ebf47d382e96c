// What stands on a time line: bubbles and cards, each below its time.
import "../../../resources/kit/feed.css";
import "./news.css";
import { html, nothing } from "lit-html";
import { repeat } from "lit-html/directives/repeat.js";
import type { UPushMessage } from "../../../../shared/model/UPushMessage";
import { picture } from "../../../resources/picture";
import * as DateUtil from "../../util/DateUtil";
import { toDate } from "../../util/serverTimes";
import { cleanHtml } from "../cleanHtml";
import { portraitAddress } from "../portraitAddress";

export interface TimeLineItem {
  /** Items with the same id are the same. */
  id: string;
  /** None where the server's text was no time. */
  time: Date | null;
  /** Questions and replies: what follows within a minute or so needs no time of its own. */
  isBubble?: true;
  /** The id of the question that it answers. */
  answers?: string;
  draw(showsTime: boolean): unknown;
}

export const timeLabel = (time: Date | null, yesterday = "昨天  HH:mm") =>
  time ? DateUtil.formatFriendly(time, yesterday) : "";

/** The oldest first. A question has the phone's time, which can be fast; its answer stands below it all the same. */
export function sortItems(items: readonly TimeLineItem[]) {
  const times = new Map(items.map(({ id, time }) => [id, Number(time ?? 0)]));
  const timeOf = ({ id, answers = id }: TimeLineItem) => Math.max(times.get(id) ?? 0, times.get(answers) ?? 0);
  return items.toSorted(
    (one, other) => timeOf(one) - timeOf(other) || Number(Boolean(one.answers)) - Number(Boolean(other.answers)),
  );
}

/**
 * Those that show their time. It depends on the bubble before in the whole time line, whether that is drawn or not. Where the
 * time line `joinsNews`, that of a card depends on the card before.
 */
export function findTimed(items: readonly TimeLineItem[], joinsNews = false): ReadonlySet<TimeLineItem> {
  const last = new Map<TimeLineItem["isBubble"], Date>();
  const isTimed = ({ isBubble, time }: TimeLineItem) => {
    if (!(isBubble || joinsNews) || !time) return true;
    const before = last.get(isBubble);
    last.set(isBubble, time);
    return !before || DateUtil.minutesBetween(before, time) > 1;
  };
  return new Set(items.filter(isTimed));
}

/** Draws some items, and the time of some of them. Each keeps its place in the page, and its pictures with it, when others come. */
export function drawItems(items: readonly TimeLineItem[], timed = findTimed(items)) {
  return repeat(
    items,
    ({ id }) => id,
    (item) => html`<div>${item.draw(timed.has(item))}</div>`,
  );
}

const label = (text: string) => html`<div class="messageDialog_timeText">${text}</div>`;

/** What the traffic police say, and what stands beside it. */
export const replyRow = (content: unknown, beside: unknown = nothing) => html`
  <div class="messageDialog_margin">
    <img class="messageDialog_touxiangBg" src=${picture("images/2.0/other/touxiang.png")} alt="交警" />
    <i class="messageDialog_triangleLeft"></i>
    <div class="messageDialog_panel_left">${content}</div>
    ${beside}
  </div>`;

/** What the user has said. */
export const ownRow = (content: unknown, beside: unknown = nothing) => html`
    <div class="messageDialog_margin">
      ${beside}
      <div class="messageDialog_panel_right">${content}</div>
      <i class="messageDialog_triangleRight"></i>
      <img class="messageDialog_touxiangBg" src=${portraitAddress()} alt="我" />
    </div>`;

export const replyBubble = (text: string | null, time: string) => [label(time), replyRow(text)];
export const ownBubble = (text: string | null, time: string) => [label(time), ownRow(text)];

export const bubble = (id: string, time: Date | null, text: string | null, draw = replyBubble): TimeLineItem => ({
  id,
  time,
  isBubble: true,
  draw: (showsTime) => draw(text, showsTime ? timeLabel(time) : ""),
});

/** A card of the traffic police. Its texts may bring their own formatting. */
export const noticeCard = (
  id: string | number | null,
  time: Date | null,
  title: string | null,
  text: string | null,
): TimeLineItem => ({
  id: `notice ${id}`,
  time,
  draw: (showsTime) => html`
    ${label(showsTime ? timeLabel(time, "昨天HH:mm") : "")}
    <div class="autoInsuranceserve_car">
      <div class="autoInsuranceserve_title">${cleanHtml(title)}</div>
      <div class="autoInsuranceserve_summary">${cleanHtml(text?.replace(/\r?\n/g, "<br/>"))}</div>
    </div>`,
});

/** A pushed message. */
export const notice = ({ pushId, pushTime, titleTemplate, contentTemplate }: UPushMessage) =>
  noticeCard(pushId, toDate(pushTime), titleTemplate, contentTemplate);
