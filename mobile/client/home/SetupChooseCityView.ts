import { html } from "lit-html";
import * as LocalRecordStore from "../core/LocalRecordStore";
import { LocalNewServiceInfo } from "../core/local/LocalNewServiceInfo";
import { LocalRemindServiceInfo } from "../core/local/LocalRemindServiceInfo";
import { MyAsyncCallbackWithoutMessage } from "../core/MyAsyncCallback";
import * as MyRPC from "../core/MyRPC";
import * as MySession from "../core/MySession";
import { HomePlace } from "../core/places";
import * as CellListPanel from "../core/ui/CellListPanel";
import { networkFailurePanel } from "../core/ui/FormatUtil";
import { PhoneView } from "../core/ui/PhoneView";

/** Lists the cities that the app serves. The one that is chosen becomes the current one. */
export class SetupChooseCityView extends PhoneView {
  protected override readonly next = ["SetupHomeView"] as const;
  private readonly cities = (MySession.getCityList(true) ?? []).map(({ name }) => ({ text: name ?? "" }));

  protected override getTitle() {
    return "选择城市";
  }

  protected override content() {
    if (!this.cities.length) return networkFailurePanel();
    return html`
      <div class="ui-scroll ui-pad">${CellListPanel.render(this.cities, ({ text }) => this.choose(text))}</div>`;
  }

  private choose(city: string) {
    const old = MySession.getCurrentCity();
    if (city !== old) {
      if (MySession.user) forgetNews(old, String(MySession.getUserId()));
      MyRPC.getUserRemoteService().modifyUserCity(city, new MyAsyncCallbackWithoutMessage());
    }
    MySession.setCurrentCity(city);
    this.goTo(new HomePlace("SetupHomeView"));
  }
}

/** What was new in one city is not new in the other. */
function forgetNews(city: string | null, userId: string) {
  LocalRecordStore.remove(LocalNewServiceInfo, { city, userId });
  LocalRecordStore.remove(LocalRemindServiceInfo, { userId });
}
