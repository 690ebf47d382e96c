import "../resources/kit/list.css";
import "../resources/kit/numbers.css";
import "../resources/kit/pay.css";
import { html, nothing } from "lit-html";
import { type Facts, facts } from "../core/ui/facts";
import { daysToClearing } from "./counters";
import type { JszSummary } from "./JszSummary";

/** A driving licence: the days until its points are cleared, which are finite when they are known, and what stands on it. */
export const licencePanel = (caption: string, days: number, rows: Facts, beside: unknown = nothing) => html`
  <div class="ui-card">
    <dl class="ui-numbers"><div><dt>${caption}</dt><dd><b>${Number.isFinite(days) ? days : "--"}</b>天${beside}</dd></div></dl>
  </div>
  ${facts(rows, "ui-card")}`;

type Licence = Pick<JszSummary, "zjcx" | "ljjf" | "yxqs" | "yxqz">;

/** The same on the older screens, which count from the first day of validity. `status` says how old it is. */
export const olderLicencePanel = (
  { zjcx, ljjf, yxqs, yxqz }: Licence,
  status: readonly [string, string],
  beside?: unknown,
) =>
  licencePanel(
    "距离清分",
    daysToClearing(yxqs, new Date()),
    [
      ["准驾车型：", zjcx],
      ["累计记分值：", `${ljjf}分`],
      ["有效起始日期：", yxqs?.slice(0, 10)],
      ["换证日期：", yxqz && `${yxqz.slice(0, 10)}前九十日内申请换领新驾驶证`],
      status,
    ],
    beside,
  );
