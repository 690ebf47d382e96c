import { CarBrandInfo } from "./model/hljs/CarBrandInfo";
import { integer, listOf, method, service, text } from "./wire";

/** What pickers offer, in groups. */
export const ComponentRemoteService = service("ComponentRemoteService", "compt", "72539FE4BE6285A9F6E6CD53956B30B2", {
  /** 1 for brands, 2 for models. */
  loadCarBrandOrTypeList: method([integer], listOf(CarBrandInfo)),
  /** Names of the cities. */
  loadCityList: method([listOf(text)], listOf(CarBrandInfo)),
});
