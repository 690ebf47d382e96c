// The road cameras: four at each crossing, one for each direction.
import { AddressAndDeviceInfoV2 } from "../../../mobile/shared/model/AddressAndDeviceInfoV2";
import { RouteRemoteService } from "../../../mobile/shared/RouteRemoteService";
import { findDistrict } from "../../../platform/map/city/addresses";
import { city } from "../../../platform/map/city/city";
import { toMetres, toPosition } from "../../../platform/map/city/geometry";
import { speeds } from "../../../platform/map/city/speeds";
import { downloads, handlers } from "../../area";
import { isOwnCity } from "../../cities";
import { toTimeText } from "../../cityTime";
import { drawStreet } from "../../scenes/street";
import { lightAt } from "../../scenes/svg";
import type { World } from "../../World";
import film from "./films/crossing.mp4?inline";
import { roadHourOf } from "./roadHour";

/** They stand before the crossing, so the map shows them apart. */
const directions = [
  { name: "由西向东", at: [-45, 0] },
  { name: "由东向西", at: [45, 0] },
  { name: "由南向北", at: [0, -45] },
  { name: "由北向南", at: [0, 45] },
] as const;

export const cameras = city.places
  .filter(({ kind }) => kind === "camera")
  .flatMap(({ name, point, pinyin = "" }, crossing) => {
    const district = findDistrict(point);
    const [x, y] = toMetres(point);
    return directions.map(({ name: direction, at: [east, north] }, i) => {
      const [lng, lat] = toPosition([x + east, y + north]);
      return AddressAndDeviceInfoV2.of({
        addressid: crossing * 4 + i + 1,
        address: `${city.name}${district?.name}${name}`,
        province: city.province,
        city: city.name,
        district: district?.name ?? null,
        districtPinYin: district?.pinyin ?? null,
        baidulongitude: lng,
        baidulatitude: lat,
        gpslongitude: lng,
        gpslatitude: lat,
        // Each camera has its own: some screens count the directions from 0, others from 1
        ipaddress: `10.90.${crossing + 1}.${i + 1}`,
        sourcepath: String(i + 1),
        tag: name,
        tagPinYin: pinyin,
        title: `${name} ${direction}`,
        type: "1",
      });
    });
  });

const camerasOf = (name: string | null) => (isOwnCity(name) ? cameras : []);

/** So many cars as the slower of the two streets has now. */
function countCars(world: World, { tag }: AddressAndDeviceInfoV2) {
  const here = speeds(roadHourOf(world)).filter(({ street }) => tag?.includes(street));
  const slowest = Math.min(...here.map(({ speed }) => speed));
  return Math.max(2, Math.min(17, Math.round(24 - slowest / 2)));
}

export default {
  ...handlers(RouteRemoteService, {
    getAddressLablesV3: [() => cameras, (_, _province, city) => camerasOf(city)],
    /** Under each camera's address and direction, as they were asked for. */
    getRoadPicAndVideoV2(_, addresses, asked, kind) {
      const numbers = asked?.split(",") ?? [];
      return new Map(
        (addresses?.split(",") ?? []).flatMap((address, i) => {
          const isKnown = cameras.some(({ ipaddress }) => ipaddress === address);
          const path = kind === "video" ? "film" : "picture";
          return isKnown ? [[`${address}&${numbers[i] ?? ""}`, `road/camera${path}?of=${address}`]] : [];
        }),
      );
    },
  }),
  ...downloads({
    "road/camerapicture": ({ world }, query) => {
      const camera = cameras.find(({ ipaddress }) => ipaddress === query.get("of"));
      if (!camera) return undefined;
      const time = toTimeText();
      const content = drawStreet({
        title: `${camera.title} ${time.slice(11, 16)}`,
        light: lightAt(time),
        cars: countCars(world, camera),
        seed: (camera.addressid ?? 0) + Number(time.slice(14, 16)),
      });
      return { type: "image/svg+xml", content };
    },
    "road/camerafilm": () => ({ type: "video/mp4", content: Buffer.from(film.slice(film.indexOf(",") + 1), "base64") }),
  }),
};
