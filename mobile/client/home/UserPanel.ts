import "pictures/home.css";
import { html, nothing } from "lit-html";
import type { CarAndJszInfo } from "../core/local/CarAndJszInfo";
import { MyAsyncCallbackWithoutMessage } from "../core/MyAsyncCallback";
import * as MyFactoryImpl from "../core/MyFactoryImpl";
import * as MySession from "../core/MySession";
import { UserPlace } from "../core/places";
import type { AsyncCallback } from "../core/rpc/RemoteServiceStub";
import * as UsageStats from "../core/UsageStats";
import { ownPhoto } from "../core/ui/portraitAddress";
import { countDays, countPoints, hasChangedSince, overdue } from "../traff/counters";
import { findOwnViolations } from "../traff/findViolations";
import { queryOwnLicence } from "../traff/queryLicence";

/** The user's picture and plate, open violations, points left on the licence, and days to the next inspection. */
export class UserPanel {
  private info = loadInfo();
  /** The plates and licences whose answers are on the way. */
  private readonly asked = new Set<string | null | undefined>();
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

  /** Shows what the phone knows, and asks for what it doesn't know of this vehicle and this licence, or no longer. */
  load() {
    this.info = loadInfo();
    if (hasChangedSince(this.info)) return MySession.forgetHomeSummary();
    this.onChange();
    this.ask();
  }

  /** Takes what has come, or was forgotten. */
  take(values: Partial<CarAndJszInfo>) {
    Object.assign(this.info, values);
    this.onChange();
    const isForgotten = values.hphm === null && values.jsz === null;
    if (!isForgotten) return;
    this.asked.clear();
    this.ask();
  }

  private ask() {
    const { currentVehicle, jszh } = MySession.user ?? {};
    if (!this.info.hphm) this.askOnce(currentVehicle?.hphm, findOwnViolations);
    if (!this.info.jsz && jszh) this.askOnce(jszh, queryOwnLicence);
  }

  /** Several things at once can have the page renewed. */
  private askOnce(number: string | null | undefined, ask: (answer: AsyncCallback<unknown>) => void) {
    if (this.asked.has(number)) return;
    this.asked.add(number);
    const end = () => void this.asked.delete(number);
    ask(new MyAsyncCallbackWithoutMessage(end, end));
  }
}

/** What the phone knows, without what belongs to another vehicle or licence. */
function loadInfo() {
  const info = MySession.loadCarAndJszInfo();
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
