// The services that each city offers.
import { AppService } from "../../../shared/model/AppService";
import * as LocalRecordStore from "../LocalRecordStore";
import { AppServiceInfo, LocalAppService } from "../local/LocalAppService";
import * as MobileConstants from "../MobileConstants";
import { getCurrentCity } from "./city";

type Services = Map<string, AppService[]>;

/** By the name of the city. */
let appServices: Services | null = null;

/** True once the services of the current city are known to be today's. */
export let appServicesChecked = false;

export function setAppServicesChecked(checked: boolean) {
  appServicesChecked = checked;
}

/** The services of this run by the name of their city; with `reload` those of an earlier one stand in for them. */
export function getAppServices(reload: boolean) {
  if (appServices?.size || !reload) return appServices;
  const stored = LocalRecordStore.load(LocalAppService)?.appServiceList ?? [];
  return byCity(
    stored.map(({ cityName, cityValue, serviceName, serviceValue }) =>
      AppService.of({ cityName, cityValue, serviceName, serviceValue }),
    ),
  );
}

/** What the current city calls a service. */
export const getServiceName = (key: string) =>
  getAppServices(true)
    ?.get(getCurrentCity() ?? "")
    ?.find(({ serviceValue }) => serviceValue === key)?.serviceName;

/** Replaces the services of one city, or of all. Those that name no city belong to the app's own. */
export function setAppServices(city: string | null, services: AppService[]) {
  for (const service of services) {
    if (service.cityValue) continue;
    service.cityName = MobileConstants.cityName;
    service.cityValue = MobileConstants.regionCode;
  }
  const added = byCity(services);
  if (city === null || !appServices) appServices = added;
  else appServices.set(city, added.get(city) ?? []);

  const stored = LocalRecordStore.load(LocalAppService) ?? new LocalAppService();
  const others = stored.appServiceList.filter(({ cityName }) => city !== null && cityName !== city);
  stored.appServiceList = [
    ...others,
    ...services.map(({ cityName, cityValue, serviceName, serviceValue }) =>
      AppServiceInfo.of({ cityName, cityValue, serviceName, serviceValue }),
    ),
  ];
  stored.lastModified = new Date();
  LocalRecordStore.save(LocalAppService, stored);
}

function byCity(services: AppService[]) {
  const cities: Services = new Map();
  for (const service of services) {
    if (service.cityName) cities.set(service.cityName, [...(cities.get(service.cityName) ?? []), service]);
  }
  return cities;
}
