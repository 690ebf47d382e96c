import { html, nothing, render } from "lit-html";
import { MyAsyncCallbackWithoutMessage } from "../core/MyAsyncCallback";
import * as MyRPC from "../core/MyRPC";
import { isDigits } from "../core/util/FieldCheck";
import { picture } from "../resources/picture";
import type { ViolationPlace } from "./violationPlace";

interface Enforcement {
  category: string;
  /** How often it happened there of late. */
  count: string;
}

/** What is known so far, until the app ends. */
const known = new Map<string, Enforcement>();

/** Tells where a violation happened, and what the police do about it there. */
export class TraffPopupPanel {
  readonly element = document.createElement("div");
  private readonly place: string | null;

  constructor(place: ViolationPlace) {
    this.place = place.violation.wfdz;
    if (place.isPast) this.show();
    else this.askEnforcement(place);
  }

  private askEnforcement({ violation: { fxjg, wfxw, wfdz }, isJsz }: ViolationPlace) {
    const kind = isJsz ? "violation" : "surveil";
    const key = JSON.stringify([wfxw, wfdz, kind]);
    const found = known.get(key);
    if (found) return this.show(found);

    this.show({ category: html`<img src=${picture("images/load2.png")} width="12" alt="查询中" />` });
    const take = (rows: Map<string | null, string | null>[] | null) => {
      const row = rows?.[0];
      const category = row?.get("category") ?? "";
      const count = row?.get("count") ?? "";
      if (count.trim()) known.set(key, { category, count });
      this.show(row ? { category, count } : { category: "无数据" });
    };
    const fail = () => this.show({ category: "查询失败" });
    MyRPC.getAnalyseRemoteService().queryWfxwCountByHphm(
      fxjg,
      wfxw,
      wfdz,
      kind,
      new MyAsyncCallbackWithoutMessage(take, fail),
    );
  }

  private show(enforcement?: { category: unknown; count?: string }) {
    const { category, count = "" } = enforcement ?? {};
    const row = (name: string, value: unknown) => html`<div class="traff_popupPanel_font16">${name}：${value}</div>`;
    const rows = html`
      ${enforcement ? [row("执法类型", category), row("近期执法", isDigits(count) ? `${count}次` : count)] : nothing}
      ${row("违法地点", this.place)}`;
    render(rows, this.element);
  }
}
