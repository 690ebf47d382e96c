import { html } from "lit-html";
import type { JszResponse } from "../../shared/model/JszResponse";
import * as MyRPC from "../core/MyRPC";
import * as MySession from "../core/MySession";
import { TraffPlace, UserPlace } from "../core/places";
import { Asked } from "../core/ui/Asked";
import { PhoneView } from "../core/ui/PhoneView";
import { isBlank } from "../core/util/FieldCheck";
import { askForLicence } from "./askForLicence";
import { countPoints, daysToClearing } from "./counters";
import { licencePanel } from "./licencePanel";
import { queryOwnLicence } from "./queryLicence";

/** The user's driving licence, with the days until its points are cleared. */
export class SetupQueryJszInfoView extends PhoneView {
  override readonly instead = MySession.user ? undefined : new UserPlace("SetupLoginView");
  private readonly licence = new Asked(this, queryOwnLicence);
  private readonly today = new Asked<string | null>(this, (answer) =>
    MyRPC.getUserRemoteService().getCurrentDate(answer),
  );

  protected override getTitle() {
    return "驾驶证信息";
  }

  override init() {
    this.backButton.text = "驾驶证";
    this.addBackHandler(() => this.goBackTo(new TraffPlace("SetupJszServiceView")));
    if (isBlank(MySession.user?.jszh)) return askForLicence(this);
    this.daily(() => {
      this.licence.ask();
      this.today.ask();
    });
  }

  protected override content() {
    if (isBlank(MySession.user?.jszh)) return details();
    return this.licence.draw((licence) => this.today.draw((today) => details(licence, today ?? "")));
  }
}

/** Without a licence there are only the names of what would stand there. */
function details(licence?: JszResponse, today = "") {
  const { sfzmhm, xm, zjcx, ljjf, yxqs, yxqz, cclzrq } = licence ?? {};
  const rows = [
    ["驾驶证:", sfzmhm],
    ["姓名:", xm],
    ["准驾车型:", zjcx],
    ["剩余分值:", ljjf === undefined ? "" : html`<b class="ui-amount">${countPoints(ljjf)}分</b>`],
    ["有效起始日期:", yxqs?.slice(0, 10)],
    ["换证日期:", yxqz && `${yxqz.slice(0, 10)}前90日内申请换领新驾驶证`],
  ] as const;
  return html`<div class="ui-scroll ui-pad ui-stack">${licencePanel("距离清分日期", daysToClearing(cclzrq, today), rows)}</div>`;
}
