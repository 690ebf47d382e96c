import "pictures/home.css";
import { html, nothing } from "lit-html";
import { JszRequest } from "../../shared/model/JszRequest";
import { QuerySurveilRequest } from "../../shared/model/QuerySurveilRequest";
import { WebTransException } from "../../shared/wire/WebTransException";
import { MyAsyncCallbackWithoutMessage } from "../core/MyAsyncCallback";
import * as MyFactoryImpl from "../core/MyFactoryImpl";
import * as MyRPC from "../core/MyRPC";
import * as MySession from "../core/MySession";
import { UserPlace } from "../core/places";
import * as UsageStats from "../core/UsageStats";
import { ownPhoto } from "../core/ui/portraitAddress";
import type { CarAndJszInfo } from "../traff/CarAndJszInfo";
import { countDays, countPoints, overdue } from "../traff/counters";
import { findViolations } from "../traff/findViolations";
import { loadCarAndJszInfo, saveCarAndJszInfo } from "../traff/homeSummary";

/** The user's picture and plate, open violations, points left on the licence, and days to the next inspection. */
export class UserPanel {
  private info = loadInfo();
  private readonly onChange: () => void;

  constructor(onChange: () => void) {
    this.onChange = onChange;
  }

  template() {
    const { wfCount, ljjf } = this.info;
    const { days, caption } = countDays(this.info);
    const plate = MySession.user?.currentVehicle?.hphm;
    return html`
      <section class="ui-userpanel">
        <div class="home_HomeSecondComponent_hp">
          <button type="button" class="home_HomeSecondComponent_touxianghp" aria-label="个人设置" @click=${openSettings}>
            ${portrait()}
          </button>
          ${plate ? html`<div class="home_HomeSecondComponent_carno">${plate}</div>` : nothing}
        </div>
        <div class="home_HomeSecondComponent_fp">
          ${counter(wfCount ?? "-", "笔", "车辆违法")}
          ${counter(ljjf === null ? "-" : countPoints(ljjf), "分", "驾驶证")}
          ${counter(days, "天", caption)}
        </div>
      </section>`;
  }

  /** Asks for what the phone doesn't know of this vehicle and this licence, and answers whose news that covers. */
  load() {
    this.info = loadInfo();
    const { hphm, jsz } = this.info;
    return this.ask([...(hphm ? [] : ["clwz"]), ...(jsz ? [] : ["jszxx"])]);
  }

  /** Asks for what is no longer true when these services have news. */
  renew(news: readonly string[]) {
    // Until the new numbers have come, the next visit asks for them again
    const stale = { ...(news.includes("clwz") && { hphm: null }), ...(news.includes("jszxx") && { jsz: null }) };
    if (Object.keys(stale).length) saveCarAndJszInfo(Object.assign(loadCarAndJszInfo(), stale));
    this.ask(news);
  }

  private ask(services: readonly string[]) {
    const { currentVehicle, jszh } = MySession.user ?? {};
    if (currentVehicle && services.includes("clwz")) this.askViolations();
    if (jszh && services.includes("jszxx")) this.askLicence();
    return services;
  }

  private askViolations() {
    const { hphm = null, hpzl = null, clsbdh = null } = MySession.user?.currentVehicle ?? {};
    findViolations(
      QuerySurveilRequest.of({ hphm, hpzl, clsbdh, enter: true }),
      new MyAsyncCallbackWithoutMessage((answer) => {
        // Of a clean vehicle the end of the inspection is still to come
        if (answer && !answer.errCode)
          this.keep({ hphm, wfCount: answer.traffRecords?.length ?? 0, yxqz: answer.yxqzText });
      }),
      new MyAsyncCallbackWithoutMessage(
        (yxqz) => this.keep({ hphm, wfCount: 0, yxqz }),
        (failure) => {
          if (failure instanceof WebTransException) this.keep({ hphm, wfCount: 0, yxqz: null });
          // The next visit asks again for the inspection
          else this.show({ wfCount: 0 });
        },
      ),
    );
  }

  private askLicence() {
    const { jszh = null, dabh = null } = MySession.user ?? {};
    MyRPC.getTraffRemoteService().queryJsz(
      JszRequest.of({ jszh, dabh }),
      new MyAsyncCallbackWithoutMessage(
        (licence) =>
          licence && this.keep({ jsz: jszh, ljjf: licence.ljjf, jszyxqs: licence.yxqs, jszcclzrq: licence.cclzrq }),
      ),
    );
  }

  /** An answer may come when another vehicle or licence is the user's, or another page has stored more. */
  private keep(values: Partial<CarAndJszInfo>) {
    const { currentVehicle, jszh } = MySession.user ?? {};
    if ((values.hphm ?? currentVehicle?.hphm) !== currentVehicle?.hphm || (values.jsz ?? jszh) !== jszh) return;
    saveCarAndJszInfo(Object.assign(loadInfo(), values));
    this.show(values);
  }

  private show(values: Partial<CarAndJszInfo>) {
    Object.assign(this.info, values);
    this.onChange();
  }
}

/** What the phone knows, without what belongs to another vehicle or licence. */
function loadInfo() {
  const info = loadCarAndJszInfo();
  const { currentVehicle, jszh } = MySession.user ?? {};
  if (info.hphm && info.hphm === currentVehicle?.hphm) info.wfCount ??= 0;
  else Object.assign(info, { hphm: null, wfCount: null, yxqz: null });
  if (info.jsz && info.jsz === jszh) info.ljjf ??= 0;
  else Object.assign(info, { jsz: null, ljjf: null, jszyxqs: null, jszcclzrq: null });
  return info;
}

function openSettings() {
  UsageStats.trackEvent("首页", "点击", "首页-头像");
  MyFactoryImpl.goTo(new UserPlace("SetupUserSettingView"));
}

function portrait() {
  const address = ownPhoto();
  return address
    ? html`<img class="home_touxiang_img" src=${address} alt="" />`
    : html`<i class="home_touxiang_img home_mrtouxiang"></i>`;
}

const counter = (number: number | string, unit: string, caption: string) => html`
  <div>
    <span class="home_HomeSecondComponent_fp_text1">${number}</span
    ><span class="home_HomeSecondComponent_fp_text1">${unit}</span>
    <div class="home_HomeSecondComponent_fp_text2 ${caption === overdue ? "home_overdue" : ""}">${caption}</div>
  </div>`;
