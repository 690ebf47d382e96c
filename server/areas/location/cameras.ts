// The road cameras: one for each direction of a crossing.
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
import free from "./films/free.mp4?inline";
import freeAtDusk from "./films/free-dusk.mp4?inline";
import freeAtNight from "./films/free-night.mp4?inline";
import jammed from "./films/jammed.mp4?inline";
import jammedAtDusk from "./films/jammed-dusk.mp4?inline";
import jammedAtNight from "./films/jammed-night.mp4?inline";
import slow from "./films/slow.mp4?inline";
import slowAtDusk from "./films/slow-dusk.mp4?inline";
import slowAtNight from "./films/slow-night.mp4?inline";
import { roadHourOf } from "./roadHour";

/** They stand before the crossing, so the map shows them apart. */
const directions = [
  { name: "由西向东", at: [-45, 0] },
  { name: "由东向西", at: [45, 0] },
  { name: "由南向北", at: [0, -45] },
  { name: "由北向南", at: [0, 45] },
] as const;

/** The directions of a bridge, and of a road that ends at another one. The other crossings have all four. */
const roads: Readonly<Record<string, readonly number[]>> = { Oskelbrug: [2, 3], 西渡路芦岸西路口: [0, 1, 2] };

/** Nobody has entered where it stands, so no district shows it. */
const unplaced = "滨江西路柳桥路口 由北向南";
const withoutPicture = "东岭路柳桥路口 由北向南";
const withoutFilm = "东岭路书院路口 由东向西";

/** Of a free road, of a slow one and of a jam. */
const films = {
  day: [free, slow, jammed],
  dusk: [freeAtDusk, slowAtDusk, jammedAtDusk],
  night: [freeAtNight, slowAtNight, jammedAtNight],
} as const;

/** The film for so many cars, at this hour. */
const filmFor = (cars: number) => films[lightAt(toTimeText())][cars < 8 ? 0 : cars < 13 ? 1 : 2];

/** The bridge has cameras, too, but the map knows it as a street. */
const bridge: (typeof city.places)[number] = {
  kind: "camera",
  name: "Oskelbrug",
  pinyin: "oskelbrug",
  point: [109.99745, 29.99585],
};

export const cameras = [...city.places, bridge]
  .filter(({ kind }) => kind === "camera")
  .flatMap(({ name, point, pinyin = "" }, crossing) => {
    const district = findDistrict(point);
    const [x, y] = toMetres(point);
    return directions.flatMap(({ name: direction, at: [east, north] }, i) => {
      if (roads[name] && !roads[name].includes(i)) return [];
      const [lng, lat] = toPosition([x + east, y + north]);
      const title = `${name} ${direction}`;
      return AddressAndDeviceInfoV2.of({
        addressid: crossing * 4 + i + 1,
        address: `${city.name}${district?.name}${name}`,
        province: city.province,
        city: city.name,
        district: title === unplaced ? null : (district?.name ?? null),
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
        title,
        type: "1",
      });
    });
  });

const findCamera = (address: string | null) => cameras.find(({ ipaddress }) => ipaddress === address);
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
    /** Under each camera's address and direction, as they were asked for. A new address, or the browser shows what it knows. */
    getRoadPicAndVideoV2(_, addresses, asked, kind) {
      const numbers = asked?.split(",") ?? [];
      const isFilm = kind === "video";
      const broken = isFilm ? withoutFilm : withoutPicture;
      const path = isFilm ? "road/camerafilm" : "road/camerapicture";
      return new Map(
        (addresses?.split(",") ?? []).flatMap((address, i) => {
          const camera = findCamera(address);
          if (!camera || camera.title === broken) return [];
          return [[`${address}&${numbers[i] ?? ""}`, `${path}?of=${address}&at=${Date.now()}`]];
        }),
      );
    },
  }),
  ...downloads({
    "road/camerapicture": ({ world }, query) => {
      const camera = findCamera(query.get("of"));
      if (!camera) return undefined;
      const time = toTimeText();
      const content = drawStreet({
        size: [944, 720],
        title: `${camera.title} ${time.slice(11, 16)}`,
        light: lightAt(time),
        cars: countCars(world, camera),
        seed: (camera.addressid ?? 0) + Number(time.slice(14, 16)),
      });
      return { type: "image/svg+xml", content };
    },
    "road/camerafilm": ({ world }, query) => {
      const camera = findCamera(query.get("of"));
      if (!camera) return undefined;
      const film = filmFor(countCars(world, camera));
      return { type: "video/mp4", content: Buffer.from(film.slice(film.indexOf(",") + 1), "base64") };
    },
  }),
};
