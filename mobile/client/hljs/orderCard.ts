import "../resources/kit/list.css";
import "../resources/kit/pay.css";
import { html } from "lit-html";
import type { OrderDetail } from "../../shared/model/hljs/OrderDetail";
import * as MySession from "../core/MySession";
import { isBlank } from "../core/util/FieldCheck";

/** Whose order it is. */
export function orderCard({ phone, hphm, userName }: Partial<OrderDetail>) {
  const name = isBlank(userName) ? MySession.user?.userName : userName;
  const rows = [
    ["用户姓名", name],
    ["手机号码", phone],
    ["车牌号码", hphm],
  ];
  return html`
    <dl class="ui-card ui-facts">
      ${rows.map(([title, value]) => html`<div><dt>${title}</dt><dd>${value || "-"}</dd></div>`)}
    </dl>`;
}
