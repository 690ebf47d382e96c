// The bar at the top of the home page. The mirror's own edition lets the user choose the city there; all others belong to
// one city.
import { html } from "lit-html";
import { Dictionary } from "../../shared/model/Dictionary";
import * as MobileConstants from "../core/MobileConstants";
import { MyAsyncCallback, MyAsyncCallbackWithoutMessage } from "../core/MyAsyncCallback";
import * as MyFactoryImpl from "../core/MyFactoryImpl";
import * as MyRPC from "../core/MyRPC";
import * as MySession from "../core/MySession";
import { ComponetPlace } from "../core/places";
import * as UsageStats from "../core/UsageStats";
import * as MessageDialog from "../core/ui/MessageDialog";

const { cityName, regionCode } = MobileConstants;
const hasCityChooser = MobileConstants.isMirrorEdition;

/** Brings the session into the edition's city, unless the user has a choice. */
export function forceConfiguredCity() {
  if (hasCityChooser && MySession.getCityList(true)?.length) return;
  MySession.setCurrentCity(cityName);
  MySession.setCityList([Dictionary.of({ name: cityName, value: regionCode })]);
}

/** Does the same with the account, and fetches the cities once. */
export function updateCities() {
  const service = MyRPC.getUserRemoteService();
  const city = MySession.user?.city;
  if (!hasCityChooser && city && city !== cityName) {
    service.modifyUserCity(cityName, new MyAsyncCallbackWithoutMessage());
  }
  if (!MySession.cityListLoaded) service.getCitys(new MyAsyncCallbackWithoutMessage(keepCities));
}

export function keepCities(cities: Dictionary[] | null) {
  if (cities?.length) MySession.setCityList(cities);
  MySession.setCityListLoaded();
}

export const template = () =>
  hasCityChooser
    ? html`
        <header class="home-head home-head_mirror">
          <button type="button" class="home_city_text" aria-label="切换城市" @click=${chooseCity}>
            ${shortCityName(MySession.getCurrentCity())}<i class="home_head_jiantou"></i>
          </button>
          <h1>服务</h1>
        </header>`
    : html`<h1 class="home-head">服务</h1>`;

/** A long name would run into the title. */
function shortCityName(name: string | null) {
  if (!name?.endsWith("市")) return name ?? cityName;
  const short = name.slice(0, -1);
  return short.length > 5 ? `${short.slice(0, 5)}...` : short;
}

function chooseCity() {
  UsageStats.trackEvent("首页", "点击", "首页-切换城市");
  if (MySession.cityListLoaded) {
    MyFactoryImpl.goTo(new ComponetPlace("CitySelectView"));
  } else {
    MessageDialog.progress("正在获取服务城市列表");
    MyRPC.getUserRemoteService().getCitys(new MyAsyncCallback(keepCities));
  }
}
