import "../resources/kit/list.css";
import "./xxgz.css";
import { html, nothing } from "lit-html";
import { XxgzPlace } from "../core/places";
import { cleanHtml } from "../core/ui/cleanHtml";
import { facts } from "../core/ui/facts";
import { PhoneView } from "../core/ui/PhoneView";
import { openedControl } from "./openedControl";
import { getHours, getLanes, getPeriod, getSection, getSentences } from "./restrictions";

/** Road works or another control: when and where it is, what it closes, and the way round. */
export class SetupLimitDetailView extends PhoneView {
  private readonly control = openedControl.get();
  override readonly instead = this.control ? undefined : new XxgzPlace("SetupQueryLimitByAreaView");

  protected override getTitle() {
    return "限行管制";
  }

  protected override content() {
    const { control } = this;
    if (!control) return nothing;
    const rows = [
      ["路段", getSection(control)],
      ["占道", getLanes(control)],
      ["管制", control.limitdesc && cleanHtml(getSentences(control))],
      ["绕行建议", control.detouradvice],
    ] as const;
    return html`
      <div class="ui-scroll ui-pad">
        <div class="ui-card">
          <div class="limit_title">
            <h2>${control.title}</h2>
            <p><span>${getPeriod(control)}</span><span>${getHours(control)}</span></p>
          </div>
          ${facts(
            rows.filter(([, text]) => text),
            "limit_facts",
          )}
        </div>
      </div>`;
  }
}
