import "../resources/kit/list.css";
import { html } from "lit-html";
import { ETCYywdEnum } from "../../shared/_enum/ETCYywdEnum";
import * as LocalRecordStore from "../core/LocalRecordStore";
import * as MyRPC from "../core/MyRPC";
import { Asked } from "../core/ui/Asked";
import { PhoneView } from "../core/ui/PhoneView";
import { noDataPanel } from "../core/ui/placeholders";
import * as QuestionWidget from "../core/ui/QuestionWidget";
import * as DateUtil from "../core/util/DateUtil";
import { EtcYywd, EtcYywdInfo } from "./EtcYywdInfo";

/** What the app knows itself, until the server has answered. */
const ownOutlets = () =>
  ETCYywdEnum.map(({ district, title, address, phone }) =>
    EtcYywd.of({ type: district, problem: title, answer: `${address}<br/>${phone}` }),
  );

/** The server's last answer; nothing where it is older than a day. */
function loadOutlets() {
  const { list = [], lastModified = null } = LocalRecordStore.load(EtcYywdInfo) ?? {};
  return list.length && lastModified && DateUtil.isWithin24Hours(lastModified) ? list : undefined;
}

/** Where toll cards are sold and checked, by district. */
export class SetupEtcYywdView extends PhoneView {
  private readonly stored = loadOutlets();
  private outlets = this.stored ?? ownOutlets();
  private readonly asked = new Asked(this, MyRPC.getEtcRemoteService().getYywd, {
    take: (answer) => {
      this.outlets = (answer ?? []).map(({ type, problem, answer }) => EtcYywd.of({ type, problem, answer }));
      LocalRecordStore.save(EtcYywdInfo, EtcYywdInfo.of({ list: this.outlets }));
    },
  });

  protected override getTitle() {
    return "营业网点";
  }

  override init() {
    this.backButton.text = "ETC";
  }

  override onLoad() {
    super.onLoad();
    if (!this.stored) this.asked.ask();
  }

  protected override content() {
    if (!this.outlets.length) return noDataPanel("暂未有相关信息");
    const districts = new Set(this.outlets.map(({ type }) => type));
    return html`
      <div class="ui-scroll ui-pad" tabindex="0">
        ${[...districts].map(
          (district) => html`
            <h2 class="ui-grouptitle">${district}</h2>
            <div class="ui-group">
              ${this.outlets
                .filter(({ type }) => type === district)
                .map(({ problem, answer }) => QuestionWidget.render(problem, answer))}
            </div>`,
        )}
      </div>`;
  }
}
