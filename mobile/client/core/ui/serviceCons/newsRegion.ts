import { AppEnum } from "../../../../shared/_enum/AppEnum";
import { regionCode } from "../../MobileConstants";
import * as MySession from "../../MySession";

/** The region whose news are shown. A page that is opened by its address comes before the list of cities. */
export const newsRegion = () =>
  MySession.getCurrentCityCode() ?? AppEnum.getByCity(MySession.getCurrentCity())?.regionCode ?? regionCode;
