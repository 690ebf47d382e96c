// What the older lists show of a violation, and what the user can do with it there.
import "../resources/kit/numbers.css";
import "../resources/kit/pay.css";
import { html, nothing } from "lit-html";
import { JszRequest } from "../../shared/model/JszRequest";
import type { TraffRecord } from "../../shared/model/TraffRecord";
import { WflxEnum } from "../../shared/model/WflxEnum";
import { knownYuan } from "../../shared/money";
import { goToLoggedIn } from "../core/loginGate";
import * as MySession from "../core/MySession";
import { TraffPlace, type ViewName } from "../core/places";
import * as UsageStats from "../core/UsageStats";
import { type Fact, facts } from "../core/ui/facts";
import * as MessageDialog from "../core/ui/MessageDialog";
import type { PhoneView } from "../core/ui/PhoneView";
import { cutTo16, trimToEmpty } from "../core/util/FieldCheck";
import { namedLicence, type OpenedViolation, openedViolation } from "./listed";
import { orDash } from "./orDash";
import { queryNamedLicence } from "./queryNamedLicence";
import { photographed } from "./scenePhoto";
import { violationPlace } from "./violationPlace";

const { 已处罚的违法事实, 非现场违法事实, 正在处理中, 非现场违法事实_罚金为零 } = WflxEnum;

/** What a closed one costs, and when it was. */
export function closedHead(
  { wfjfs, fkje, znj, wfsj }: TraffRecord,
  isDecided: boolean,
  yuan: string | null = knownYuan(fkje),
) {
  const fine = `罚款${yuan}元`;
  // A settled one has none any more
  const lateFee = znj === null ? "" : `，滞纳金${knownYuan(znj)}元`;
  return html`
    <span class="ui-chip ${isDecided ? "" : "ui-chip_warn"}">
      ${isDecided ? fine + lateFee : `扣${orDash(wfjfs)}分,${fine}`}
    </span>
    <span class="wzcx_detailPanel_tittleTime">${cutTo16(wfsj ?? "")}</span>`;
}

/** One that doesn't open says why. */
export const closedLines = ({ wfdz, wfxwmc, wflx }: TraffRecord, opens: boolean) => html`
  <div class="wzcx_detailPanel_msg">
    <div class="ui-oneline">${wfdz}</div>
    <div class="ui-oneline ui-sub">${wfxwmc}</div>
    ${opens ? nothing : html`<div class="ui-sub">${WflxEnum.getLabelByCode(wflx)}</div>`}
  </div>`;

export const openHead = ({ wflx }: TraffRecord) => html`<span>处罚类型：${WflxEnum.getLabelByCode(wflx)}</span>`;

/** All that is known of it. */
export function openLines(violation: TraffRecord) {
  const { xh, jdsbh, wfxw, wfxwmc, wfdz, wfsj, fxjgmc, wfjfs, fkje, znj, wflx } = violation;
  const serial = trimToEmpty(xh);
  const rows: Fact[] = [
    serial ? ["违法序号：", serial] : ["决定书：", jdsbh],
    ["违法行为：", `(${wfxw ?? ""})${wfxwmc ?? ""}`],
    ["违法地点：", wfdz],
    [serial ? "采集机关：" : "发现机关：", fxjgmc],
    ["违法日期：", cutTo16(wfsj ?? "")],
  ];
  const sum = (name: string, value: string | null, unit: string) =>
    html`<div><dt>${name}</dt><dd><b>${value}</b>${unit}</dd></div>`;
  return html`
    ${facts(rows)}
    <dl class="ui-numbers">
      ${serial ? sum("违法计分", wfjfs, "分") : nothing}
      ${wflx === 已处罚的违法事实.code ? sum("滞纳金", knownYuan(znj), "元") : nothing}
      ${sum("违法金额", knownYuan(fkje), "元")}
    </dl>`;
}

/** The buttons of an open one. `leave` runs before one of them leads away. */
export function buttons(screen: PhoneView, opened: OpenedViolation, leave = () => {}) {
  const count = (what: "Pic" | "Location" | "Transact") =>
    opened.isDecided
      ? UsageStats.trackEvent("驾驶证业务", "onclick", `jsz${what}`)
      : UsageStats.trackEvent("交通违法", "onclick", `jtwf${what}`);
  const { violation, isDecided } = opened;
  const showPlace = () => {
    count("Location");
    leave();
    violationPlace.put({ violation, isJsz: isDecided, isPast: false });
    goToLoggedIn(new TraffPlace("SetupWfdzView"));
  };
  const showPhoto = () => {
    count("Pic");
    if (isDecided) return MessageDialog.alert("该笔违法记录无现场照片");
    leave();
    photographed.put(violation.xh ?? "");
    goToLoggedIn(new TraffPlace("SetupSurveilPhotoView"));
  };
  const deal = () => {
    count("Transact");
    handle(screen, opened, leave);
  };
  return html`
    <button type="button" @click=${showPlace}>地图</button>
    <button type="button" @click=${showPhoto}>现场照片</button>
    <div><button type="button" class="wzcx_detailPanel_bottomButton ui-touch" @click=${deal}>办理</button></div>`;
}

function handle(screen: PhoneView, opened: OpenedViolation, leave: () => void) {
  const { violation, isDecided, list } = opened;
  if (violation.wflx === 正在处理中.code) return MessageDialog.alert("该笔违法系统处理中，请稍后再查询。");
  const kinds: (string | null)[] = [已处罚的违法事实.code, 非现场违法事实.code, 非现场违法事实_罚金为零.code];
  if (!kinds.includes(violation.wflx))
    return MessageDialog.alert("该笔违法记录无法在本系统办理，请到交管部门柜台窗口咨询。");
  leave();
  openedViolation.put(opened);
  if (!MySession.user) return goToLoggedIn(list);
  if (!screen.checkOnline()) return;
  const open = (view: ViewName & TraffPlace["view"]) => screen.goTo(new TraffPlace(view));
  const request = findLicence();
  if (!request) return open(isDecided ? "SetupQueryDriverlicenseView" : "SetupInputDriverlicenseView");
  MessageDialog.loading();
  queryNamedLicence(request, () => open("SetupQueryDriverlicenseView"));
}

/** The licence that needs no further check: a verified user's, or the one with which the user has come to the list. */
function findLicence() {
  const { jszh = null, dabh = null } = MySession.user ?? {};
  if (MySession.isRealNameUser()) return JszRequest.of({ jszh, dabh, jszType: "me" });
  const request = namedLicence.get()?.request;
  return request?.jszFlow === "jsz" ? request : undefined;
}
