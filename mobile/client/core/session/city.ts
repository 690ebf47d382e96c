// The city that the app is used in, and those to choose from.
import { Dictionary } from "../../../shared/model/Dictionary";
import * as LocalRecordStore from "../LocalRecordStore";
import { CityInfo, LocalCitys } from "../local/LocalCitys";
import { user } from "./user";

let currentCity: string | null = null;
let cityList: Dictionary[] | null = null;

/** True once the server has sent the cities in this run. */
export let cityListLoaded = false;

export function setCityListLoaded() {
  cityListLoaded = true;
}

/** The name of the city chosen in this run or an earlier one, else of the user's own. */
export const getCurrentCity = () => currentCity ?? LocalRecordStore.load(LocalCitys)?.city ?? user?.city ?? null;

export function setCurrentCity(name: string | null) {
  currentCity = name;
  change((stored) => {
    stored.city = name;
  });
}

/** The region code of the current city; null until the cities have been loaded. */
export const getCurrentCityCode = () => cityList?.find(({ name }) => name === getCurrentCity())?.value ?? null;

/** The cities of this run; with `reload` those of an earlier one stand in for them. */
export function getCityList(reload: boolean) {
  if (cityList?.length || !reload) return cityList;
  const stored = LocalRecordStore.load(LocalCitys)?.cityList ?? [];
  return stored.map(({ name, value }) => Dictionary.of({ name, text: name, value }));
}

export function setCityList(list: Dictionary[] | null) {
  cityList = list;
  change((stored) => {
    if (list) stored.cityList = list.map(({ name, type, value }) => CityInfo.of({ name, type, value }));
  });
}

function change(step: (stored: LocalCitys) => void) {
  const stored = LocalRecordStore.load(LocalCitys) ?? new LocalCitys();
  step(stored);
  LocalRecordStore.save(LocalCitys, stored);
}
