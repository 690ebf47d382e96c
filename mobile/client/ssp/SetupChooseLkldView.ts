import "../resources/kit/list.css";
import { html, nothing } from "lit-html";
import type { RoadDetail } from "../../shared/model/RoadDetail";
import { RoadRequestData } from "../../shared/model/RoadRequestData";
import { MyAsyncCallback } from "../core/MyAsyncCallback";
import * as MyRPC from "../core/MyRPC";
import * as MySession from "../core/MySession";
import * as PlaceHistory from "../core/PlaceHistory";
import { CameraPlace } from "../core/places";
import { headerSearch } from "../core/ui/headerSearch";
import * as MessageDialog from "../core/ui/MessageDialog";
import { PhoneView } from "../core/ui/PhoneView";
import { noDataPanel } from "../core/ui/placeholders";
import { getReport } from "./parkingReport";

/** Finds the section of a road where the reported car stands. */
export class SetupChooseLkldView extends PhoneView {
  protected override readonly swipesBack = false;
  private sections: readonly RoadDetail[] | undefined;

  override init() {
    this.leadBackTo(new CameraPlace("SetupPwtView"));
    this.setHeaderCenter(headerSearch("请输入路段名称", (text) => this.search(text)));
  }

  override onLoad() {
    super.onLoad();
    if (this.checkLogin()) this.element.querySelector("input")?.focus();
  }

  protected override content() {
    return html`<div class="ui-scroll ui-pad">${this.results()}</div>`;
  }

  private results() {
    const { sections } = this;
    if (!sections) return nothing;
    if (!sections.length) return noDataPanel("对不起，无搜索结果");
    return html`
      <div class="ui-group">
        ${sections.map(
          (section) => html`
            <button type="button" class="ui-row" @click=${() => this.pick(section)}>${section.code} ${section.name}</button>`,
        )}
      </div>`;
  }

  private search(keyword: string) {
    if (!this.checkLogin() || !this.checkOnline()) return;
    if (!keyword) return MessageDialog.alert("搜索内容不能为空");
    MessageDialog.loading();
    const { phoneNo = null, userId = null } = MySession.user ?? {};
    const answer = new MyAsyncCallback<RoadDetail[] | null>((sections) => {
      this.sections = sections ?? [];
      this.update();
    });
    const request = RoadRequestData.of({ keyword, phoneNo, userId });
    MyRPC.getSspRemoteService().getRoadDetails(request, MySession.getCurrentCityCode(), answer);
  }

  private pick({ id, code, name }: RoadDetail) {
    getReport().road = { id: String(id ?? ""), code: code ?? "", name: name?.trim() ?? "" };
    PlaceHistory.backTo(new CameraPlace("SetupPwtView"));
  }
}
