import "./vehicles.css";
import { html, nothing } from "lit-html";
import { formatMoney } from "../../shared/money";
import * as DateUtil from "../core/util/DateUtil";
import type { VehicleSummary } from "./TraffSummary";

/** A vehicle's plate, and below it what its last query has found. */
export const vehicleResult = (
  {
    hphm,
    lastModified,
    count,
    score,
    amount,
  }: Pick<VehicleSummary, "hphm" | "lastModified" | "count" | "score" | "amount">,
  countName = "罚单",
) => html`
  <span class="car_line">
    <span>${hphm}</span>
    ${lastModified ? html`<span>更新:${DateUtil.formatMonthDayTime(lastModified)}</span>` : nothing}
  </span>
  <span class="car_sum">
    <span>${countName}<b>${count}</b>笔</span><span>总扣<b>${score}</b>分</span><span>总金额<b>${formatMoney(amount)}</b>元</span>
  </span>`;
