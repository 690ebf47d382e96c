import { html, nothing } from "lit-html";
import { UCardInfo } from "../../../shared/model/UCardInfo";
import { cardTitle } from "./cardTitle";
import { deletableRow } from "./deletableRow";

const card = Object.assign(new UCardInfo(), {
  bankName: "南汀银行",
  bankNote: "储蓄卡",
  cardNo: "6222021234567890456",
});
let isThere = true;

export default {
  "Opens to the left; with the keyboard too": (update: () => void) => {
    const remove = () => {
      isThere = false;
      update();
    };
    return html`
      <div class="ui-group">
        ${isThere ? deletableRow(1, html`<div class="ui-row">${cardTitle(card)}</div>`, remove) : nothing}
        ${deletableRow(
          2,
          html`
            <button type="button" class="ui-row">
              <span>车辆违法<span class="ui-sub">2024-05-17 19:02</span></span>
              <span class="ui-row_value"><b>￥200.00</b>交易成功</span>
            </button>`,
          () => {},
        )}
      </div>`;
  },
};
