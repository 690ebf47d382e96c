import { date, jsonRecord, recordsOf, text } from "../store/JsonRecordFactory";

export class AppServiceInfo extends jsonRecord({
  cityName: text,
  /** The city's region code. */
  cityValue: text,
  serviceName: text,
  /** The key of the service. */
  serviceValue: text,
  lastModified: date,
}) {}

/** The services that each city offers, as the server last said. */
export class LocalAppService extends jsonRecord({
  lastModified: date,
  appServiceList: recordsOf(AppServiceInfo),
}) {
  static readonly storageKey = 'LocalAppService.{"appServiceList":[]}';
}
