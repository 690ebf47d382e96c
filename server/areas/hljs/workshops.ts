// The workshops that install the mirror.
import { MiravInstallPoint } from "../../../mobile/shared/model/hljs/MiravInstallPoint";
import { city } from "../../../platform/map/city/city";

/** Each with the way from the nearest crossing. A map of them ends on the last, in the middle of the city. */
const ways = [
  { place: "青石汽修", code: "1203", way: "麦垄街以南260米" },
  { place: "缆桥汽修", code: "1204", way: "湖光街以北120米" },
  { place: "货场汽修", code: "1206", way: "锻工街以西230米" },
  { place: "麦垄汽修", code: "1207", way: "青石街以西250米" },
  { place: "站前汽修", code: "1208", way: "纺纱街以西180米" },
  { place: "棠梨汽修", code: "1205", way: "棉纱巷以东20米" },
  { place: "柳桥汽修", code: "1202", way: "桂枝街以北230米" },
  { place: "石泉汽修", code: "1201", way: "松台街以南250米" },
];

export const workshops = ways.flatMap(({ place, code, way }) =>
  city.places
    .filter(({ kind, name }) => kind === "repair" && name === place)
    .map(({ name, street, number, point: [longitude, latitude], tel, open }) =>
      MiravInstallPoint.of({
        code,
        name,
        locationName: `${street}${number}号，${way}`,
        longitude: String(longitude),
        latitude: String(latitude),
        phone: tel ?? null,
        workTime: open ? `每天${open[1]}至${open[2]}` : null,
      }),
    ),
);

export const findWorkshop = (code: string | null) => workshops.find((workshop) => workshop.code === code?.trim());
