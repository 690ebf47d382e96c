import "../resources/kit/list.css";
import { html, nothing } from "lit-html";
import { maskFirstChar, maskMiddle } from "../core/util/FieldCheck";
import { picture } from "../resources/picture";

/** Whose licence it is; neither number nor name stands there in full. */
export const licenceHead = (number: string | null, name: string | null | undefined, beside: unknown = nothing) => html`
  <div class="ui-group">
    <div class="ui-row">
      <img src=${picture("images/user/licence.png")} width="35" height="35" alt="" />
      <div class="boxflex1">驾驶证：${maskMiddle(number, 5, 5)}<span class="ui-sub">姓名：${maskFirstChar(name) || "..."}</span></div>
      ${beside}
    </div>
  </div>`;
