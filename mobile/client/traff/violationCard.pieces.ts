import { html } from "lit-html";
import { TraffRecord } from "../../shared/model/TraffRecord";
import { closedHead, closedLines, openHead, openLines } from "./olderViolation";
import { violationCard } from "./violationCard";
import { violationRows, violationSums } from "./violationDetails";

const violation = TraffRecord.of({
  hphm: "特A8K356",
  hpzl: "02",
  xh: "9001241217084200",
  wflx: "2",
  wfsj: "2024-12-17 08:42:00",
  wfxw: "1208",
  wfxwmc: "机动车不按交通信号灯规定通行的",
  wfdz: "滨江东路云桥路口",
  wfjfs: "3",
  fkje: "20000",
  znj: "0",
  fxjgmc: "Varnholt市交警一大队",
});
const decided = TraffRecord.of({ ...violation, xh: null, jdsbh: "900101190000417", wflx: "4", znj: "3000" });
const toggle = () => {};

export default {
  "The sums above them": () => html`
    <div class="wzcx_topPanel">
      <div><span>3<small>笔</small></span><span>未处理违法</span></div>
      <div><span>4<small>分</small></span><span>总扣分</span></div>
      <div><span>450<small>元</small></span><span>总金额</span></div>
    </div>`,
  Closed: () =>
    violationCard(violationSums(violation, false), violationRows(violation, false, "closed"), {
      opening: { isOpen: false, toggle },
    }),
  Open: () =>
    violationCard(violationSums(violation, false), violationRows(violation, false, "open"), {
      opening: { isOpen: true, toggle },
    }),
  "Closed in the older lists": () =>
    violationCard(closedHead(violation, false), closedLines(violation, true), { opening: { isOpen: false, toggle } }),
  "Open in the older lists": () =>
    violationCard(openHead(violation), openLines(violation), { opening: { isOpen: true, toggle } }),
  "Can't be handled here": () =>
    violationCard(closedHead(decided, true), closedLines(decided, false), { style: "wzcx_unsupported" }),
};
