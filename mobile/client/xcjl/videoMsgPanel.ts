import "../resources/kit/list.css";
import "./films.css";
import { html, nothing } from "lit-html";
import type { DrivingRecordInfoNew } from "../../shared/model/DrivingRecordInfoNew";
import { type PictureName, picture } from "../resources/picture";
import type { FilmState } from "./filmSaves";

interface Row {
  state: FilmState;
  /** It stands in the player. */
  isCurrent: boolean;
  isPlaying: boolean;
  onPlay(): void;
  /** The time was tapped, not the button before it. */
  onTime(): void;
  onShare(): void;
  onSave(): void;
  onDelete(): void;
}

const icon = (name: PictureName, size = 22) => html`<img src=${picture(name)} width=${size} height=${size} alt="" />`;

/** A film in the list, with what can be done with it now. */
export function videoMsgPanel({ uploadTime }: DrivingRecordInfoNew, row: Row) {
  const { state, isCurrent, isPlaying } = row;
  const time = uploadTime?.trim() || "行车视频";
  const [day, clock] = time.split(" ");
  const button = (label: string, name: PictureName, onTap: () => void) => html`
    <button type="button" aria-label=${label} @click=${onTap}>${icon(name)}</button>`;
  const remove = button("删除", "images/xcjl/delete.png", row.onDelete);
  const actions = () => {
    if (state.is === "saving")
      return html`<span class="film_saving" role="status">${state.percent}%<progress max="100" value=${state.percent} aria-label="下载"></progress></span>`;
    if (state.is === "elsewhere") return [button("下载", "images/xcjl/save.png", row.onSave), remove];
    return [
      html`<span class="film_none" role="img" aria-label="已保存">${icon("images/xcjl/saved.png")}</span>`,
      remove,
    ];
  };
  return html`
    <div class="film" role="group" aria-label=${time} aria-current=${isCurrent ? "true" : nothing}>
      <button type="button" aria-label=${isPlaying ? "暂停" : "播放"} @click=${row.onPlay}>
        ${icon(isPlaying ? "images/xcjl/pause.png" : "images/xcjl/play.png", 34)}
      </button>
      <button type="button" class="ui-cover" @click=${row.onTime}><span class="ui-sub">${day}</span>${clock}</button>
      ${button("分享", "images/xcjl/share.png", row.onShare)}${actions()}
    </div>`;
}
