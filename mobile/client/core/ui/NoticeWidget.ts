import "./NoticeWidget.css";
import { html, render } from "lit-html";
import * as DateUtil from "../util/DateUtil";

/** A bar that comes up from the screen's lower edge to say how much is new, and goes again. */
export class NoticeWidget {
  readonly element = document.createElement("div");
  private timer: ReturnType<typeof setTimeout> | undefined;

  constructor() {
    this.element.className = "noticewidget";
    this.element.role = "status";
  }

  showNewCount(count: number, time: Date) {
    const text = html`有<b>${count}</b>条新增信息<small>${DateUtil.format("yyyy-MM-dd HH:mm:ss", time)}</small>`;
    render(text, this.element);
    this.element.classList.add("noticewidget_shown");
    clearTimeout(this.timer);
    this.timer = setTimeout(() => this.element.classList.remove("noticewidget_shown"), 3000);
  }
}
