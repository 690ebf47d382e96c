import "../resources/kit/list.css";
import "../resources/kit/pay.css";
import "./etc.css";
import { html } from "lit-html";
import { EtcCarType } from "../../shared/_enum/EtcCarType";
import { facts } from "../core/ui/facts";
import { PhoneView } from "../core/ui/PhoneView";

/** Which vehicles belong to a class. */
const vehicles: Record<string, string> = {
  二类车: "5座以下轿车、吉普车1吨以下微型货车",
  三类车: "6-19座额车、1吨(含1吨)至2吨(含2吨)工具车、小货车",
  四类车: "20-49座、2吨-5吨(含5吨货车、拖挂车、特种车)",
  五类车: "50座以上客车、5吨-15吨(含15吨)货车、拖挂车、特种车",
  六类车: "15吨以上货车、拖挂车、特种车",
  T类车: "客运出租车(的士)",
};

/** What toll roads cost. */
export class SetupEtcStanderView extends PhoneView {
  protected override getTitle() {
    return "收费标准";
  }

  override init() {
    this.backButton.text = "ETC";
  }

  protected override content() {
    const types = EtcCarType.values;
    return html`
      <div class="ui-scroll ui-pad" tabindex="0">
        <section class="ui-card">
          <h2 class="ui-cardtitle">收费标准<span class="ui-sub">单位：元</span></h2>
          <table class="ui-table etc_charges">
            <thead>
              <tr>${["类别", "计次标准", "年优惠票", "年定额费"].map((name) => html`<th scope="col">${name}</th>`)}</tr>
            </thead>
            <tbody>
              ${types.map(
                ({ name, toll, yearTicket, yearFee }) => html`
                  <tr><th scope="row">${name}</th><td>${toll}</td><td>${yearTicket}</td><td>${yearFee}</td></tr>`,
              )}
            </tbody>
          </table>
        </section>
        <section class="ui-card">
          <h2 class="ui-cardtitle">车型说明</h2>
          ${facts(
            types.map(({ name }) => [name, vehicles[name]]),
            "etc_classes",
          )}
        </section>
      </div>`;
  }
}
