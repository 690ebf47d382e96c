import type { CarBrandDetailInfo } from "../../shared/model/hljs/CarBrandDetailInfo";
import type { CarBrandInfo } from "../../shared/model/hljs/CarBrandInfo";
import { cityName } from "../core/MobileConstants";
import { MyAsyncCallbackWithoutMessage } from "../core/MyAsyncCallback";
import * as MyRPC from "../core/MyRPC";
import * as MySession from "../core/MySession";
import type { AsyncCallback } from "../core/rpc/RemoteServiceStub";
import { GroupPicker } from "./GroupPicker";
import { cityBackName } from "./picked";

/** Chooses the city that the app is used in. */
export class CitySelectView extends GroupPicker {
  protected override getTitle() {
    return "选择城市";
  }

  override init() {
    this.backButton.text = cityBackName.take()?.trim() || "服务";
    super.init();
  }

  protected override headingOf({ name }: CarBrandInfo) {
    return name === "热" ? "热门城市" : name;
  }

  protected override load(answer: AsyncCallback<readonly CarBrandInfo[] | null>) {
    const known = (MySession.getCityList(true) ?? []).flatMap(({ name }) => name ?? []);
    MyRPC.getComponentRemoteService().loadCityList(known.length ? known : cityName.split(","), answer);
  }

  protected override choose({ displayName }: CarBrandDetailInfo) {
    if (displayName !== MySession.getCurrentCity()) {
      // The home page then asks what the new city offers
      MySession.setAppServicesChecked(false);
      MyRPC.getUserRemoteService().modifyUserCity(displayName, new MyAsyncCallbackWithoutMessage());
    }
    MySession.setCurrentCity(displayName);
  }
}
