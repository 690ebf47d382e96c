import { ComponentRemoteService } from "../../../mobile/shared/ComponentRemoteService";
import { CarBrandDetailInfo } from "../../../mobile/shared/model/hljs/CarBrandDetailInfo";
import { CarBrandInfo } from "../../../mobile/shared/model/hljs/CarBrandInfo";
import { handlers } from "../../area";
import { findCity } from "../../cities";
import { brands } from "./brands";

interface Entry {
  code: string;
  name: string;
}

const group = (name: string, value: string, entries: readonly Entry[]) =>
  CarBrandInfo.of({
    name,
    value,
    options: entries.map(({ code, name }) => CarBrandDetailInfo.of({ code, displayName: name })),
  });

const others = group("其他", "-1", [{ code: "-1", name: "其他" }]);

const byInitial = [...new Set(brands.map(({ initial }) => initial))].map((initial) =>
  group(
    initial,
    initial,
    brands.filter((brand) => brand.initial === initial),
  ),
);

const byBrand = brands.map(({ code, name, models }) => group(name, code, models));

export default handlers(ComponentRemoteService, {
  loadCarBrandOrTypeList: (_, level) => [...(level === 2 ? byBrand : byInitial), others],

  loadCityList(_, names) {
    const cities = (names ?? []).map((name) => ({ code: findCity(name)?.regionCode ?? "", name: name ?? "" }));
    const byInitial = new Map<string, Entry[]>();
    for (const city of cities) {
      const initial = city.name.charAt(0).toUpperCase();
      const known = byInitial.get(initial);
      if (known) known.push(city);
      else byInitial.set(initial, [city]);
    }
    return [
      ...(cities.length > 1 ? [group("热", "", cities.slice(0, 1))] : []),
      ...[...byInitial.keys()].sort().map((initial) => group(initial, initial, byInitial.get(initial) ?? [])),
    ];
  },
});
