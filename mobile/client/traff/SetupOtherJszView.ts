import { html, nothing } from "lit-html";
import * as MySession from "../core/MySession";
import { TraffPlace, UserPlace } from "../core/places";
import { PhoneView } from "../core/ui/PhoneView";
import * as DateUtil from "../core/util/DateUtil";
import { otherLicence } from "./jszQuery";
import { licenceHead } from "./licenceHead";
import { olderLicencePanel } from "./licencePanel";

/** Somebody else's driving licence. The phone keeps nothing of it. */
export class SetupOtherJszView extends PhoneView {
  private readonly licence = otherLicence.get();
  private readonly day = DateUtil.format("yyyy-MM-dd", new Date());
  override readonly instead = findPlaceInstead();
  protected override readonly swipesBack = false;

  protected override getTitle() {
    return "驾驶证";
  }

  protected override content() {
    const { licence } = this;
    if (!licence) return nothing;
    return html`
      <div class="ui-scroll ui-pad ui-stack">
        ${licenceHead(licence.sfzmhm, licence.xm)}
        ${olderLicencePanel(licence, ["查询日期：", this.day])}
      </div>`;
  }
}

function findPlaceInstead() {
  if (!MySession.user) return new UserPlace("SetupLoginView");
  return otherLicence.get() ? undefined : new TraffPlace("SetupInputJszView");
}
