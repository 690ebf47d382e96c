import { AddressLables } from "../../../mobile/shared/model/AddressLables";
import { TraffRemoteService } from "../../../mobile/shared/TraffRemoteService";
import { city } from "../../../platform/map/city/city";
import { handlers } from "../../area";

const stations = city.places
  .filter(({ kind }) => kind === "station")
  .map(({ name, street, number, point: [lng, lat] }) =>
    AddressLables.of({ title: name, address: `${street}${number}号`, lng, lat }),
  );

const isForMotorcycles = ({ title }: AddressLables) => title?.includes("摩托车") ?? false;

export default handlers(TraffRemoteService, {
  /** Where vehicles are inspected. Those for motorcycles stand under the name of an office that most of them once had. */
  getExaminedAddr: (_, category) =>
    stations.filter((station) => !category || isForMotorcycles(station) === (category === "违法处理中心")),
});
