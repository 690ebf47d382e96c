import { html, nothing } from "lit-html";
import { Hpzl } from "../../shared/model/Hpzl";
import { PhoneView } from "../core/ui/PhoneView";
import { openedViolation } from "./listed";
import { buttons, openHead, openLines } from "./olderViolation";
import { violationCard } from "./violationCard";

/** A violation on its own. */
export class SetupSurveilDetailView extends PhoneView {
  private readonly opened = openedViolation.get();

  protected override getTitle() {
    return "交通违法";
  }

  override onLoad() {
    super.onLoad();
    if (!this.opened) this.goBack();
  }

  protected override content() {
    const { opened } = this;
    if (!opened) return nothing;
    const { violation } = opened;
    const type = Hpzl.getTypeByCode(violation.hpzl);
    return html`
      <div class="ui-scroll ui-pad ui-stack">
        <p class="ui-cardtitle ui-card">${violation.hphm}<span class="ui-sub">${type}</span></p>
        ${violationCard(openHead(violation), openLines(violation), { buttons: () => buttons(this, opened) })}
      </div>`;
  }
}
