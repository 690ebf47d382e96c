import { html } from "lit-html";
import type { Dictionary } from "../../shared/model/Dictionary";
import * as LocalRecordStore from "../core/LocalRecordStore";
import { LocalNewServiceInfo } from "../core/local/LocalNewServiceInfo";
import { LocalRemindServiceInfo } from "../core/local/LocalRemindServiceInfo";
import { MyAsyncCallback, MyAsyncCallbackWithoutMessage, reportFailureUnlessOffline } from "../core/MyAsyncCallback";
import * as MyRPC from "../core/MyRPC";
import * as MySession from "../core/MySession";
import { HomePlace } from "../core/places";
import * as CellListPanel from "../core/ui/CellListPanel";
import { waitingRows } from "../core/ui/PagedList";
import { PhoneView } from "../core/ui/PhoneView";
import { networkFailurePanel } from "../core/ui/placeholders";
import { keepCities } from "./HomeHeader";

/** Lists the cities that the app serves. The one that is chosen becomes the current one. */
export class SetupChooseCityView extends PhoneView {
  protected override readonly next = ["SetupHomeView"] as const;
  /** None as long as nobody knows them. */
  private cities = loadCities();

  protected override getTitle() {
    return "选择城市";
  }

  override onLoad() {
    super.onLoad();
    if (!this.cities) this.load();
  }

  protected override content() {
    if (!this.cities) return waitingRows();
    if (!this.cities.length) return networkFailurePanel(() => this.load());
    return html`
      <div class="ui-scroll ui-pad">${CellListPanel.render(this.cities, ({ text }) => this.choose(text))}</div>`;
  }

  private load() {
    this.cities = undefined;
    this.update();
    MyRPC.getUserRemoteService().getCitys(
      new MyAsyncCallback(
        (cities) => this.show(cities),
        (failure) => {
          this.show(null);
          reportFailureUnlessOffline(failure);
        },
      ),
    );
  }

  private show(cities: Dictionary[] | null) {
    if (cities) keepCities(cities);
    this.cities = loadCities() ?? [];
    this.update();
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

function loadCities() {
  const cities = MySession.getCityList(true);
  return cities?.length ? cities.map(({ name }) => ({ text: name ?? "" })) : undefined;
}

/** What was new in one city is not new in the other. */
function forgetNews(city: string | null, userId: string) {
  LocalRecordStore.remove(LocalNewServiceInfo, { city, userId });
  LocalRecordStore.remove(LocalRemindServiceInfo, { userId });
}
