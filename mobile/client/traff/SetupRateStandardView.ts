import "../resources/kit/list.css";
import "../resources/kit/pay.css";
import { html } from "lit-html";
import { PhoneView } from "../core/ui/PhoneView";

/** The types of a business, each with its fees. */
type Fees = Record<string, readonly string[]>;

const inspection: Fees = {
  "汽车/挂车(上线检测)": ["上线检测100元"],
  "汽车/挂车(人工检测)": ["人工检测50元"],
  "低速载货汽车/三轮汽车(上线检测)": ["上线检测60元"],
  "低速载货汽车/三轮汽车(人工检测)": ["人工检测30元"],
  "摩托车(上线检测)": ["上线检测30元"],
  "摩托车(人工检测)": ["人工检测15元"],
};
const licence = "行驶证15元";
const withLicence = (fees: Fees): Fees =>
  Object.fromEntries(Object.entries(fees).map(([type, sums]) => [type, [licence, ...sums]]));
const plates = withLicence({
  汽车: ["号牌100元"],
  摩托车: ["号牌70元"],
  "低速载货汽车/三轮汽车": ["号牌40元"],
  挂车: ["号牌50元"],
});

const businesses: Record<string, Fees> = {
  核发检验合格标志: inspection,
  机动车抵押登记: { 机动车抵押登记: ["手续费100元"] },
  临时行驶车号牌: { 临时行驶车号牌: ["临时行驶车号牌5元"] },
  变更车身颜色: { 变更车身颜色: ["机动车行驶证15元"] },
  "变更车身/车架/发动机": withLicence(inspection),
  变更使用性质: { 变更使用性质: [licence] },
  "变更机动车所有人(市内变更\\换号牌)": plates,
  "变更机动车所有人(市内变更\\不换号牌)": withLicence({ 汽车: [], 摩托车: [], "低速载货汽车/三轮汽车": [], 挂车: [] }),
  变更机动车编号: plates,
  迁出管辖区: { 迁出管辖区: ["临时号牌费5元"] },
};

/** What the offices take for their work on a vehicle. */
export class SetupRateStandardView extends PhoneView {
  protected override getTitle() {
    return "收费标准";
  }

  protected override content() {
    return html`
      <div class="ui-scroll ui-pad" tabindex="0">
        ${Object.entries(businesses).map(
          ([name, fees]) => html`
            <section class="ui-card">
              <h2 class="ui-cardtitle">${name}</h2>
              <table class="ui-table" aria-label=${name}>
                <thead><tr><th scope="col">类型</th><th scope="col">收费</th></tr></thead>
                <tbody>
                  ${Object.entries(fees).map(
                    ([type, sums]) => html`
                      <tr><th scope="row">${type}</th><td>${sums.map((sum) => html`<div>${sum}</div>`)}</td></tr>`,
                  )}
                </tbody>
              </table>
            </section>`,
        )}
      </div>`;
  }
}
