import type { AddressAndDeviceInfoV2 } from "../../shared/model/AddressAndDeviceInfoV2";
import * as MyPinYinMap from "../core/util/MyPinYinMap";

export interface Crossing {
  name: string;
  cameras: AddressAndDeviceInfoV2[];
}

export interface District {
  name: string;
  crossings: Crossing[];
}

/** The cameras by district and crossing, both in the order in which their names are read. */
export function toDistricts(cameras: readonly (AddressAndDeviceInfoV2 | null)[]): District[] {
  const readings = new Map<string, string>();
  const districts = new Map<string, Map<string, AddressAndDeviceInfoV2[]>>();
  for (const camera of cameras) {
    if (!camera) continue;
    const { district, districtPinYin, tag, tagPinYin } = camera;
    const crossing = tag ?? "";
    readings.set(district ?? "", districtPinYin ?? "").set(crossing, tagPinYin ?? "");
    if (!district?.trim()) continue;
    const crossings = districts.get(district) ?? new Map<string, AddressAndDeviceInfoV2[]>();
    districts.set(district, crossings);
    const known = crossings.get(crossing) ?? [];
    crossings.set(crossing, known.includes(camera) ? known : [...known, camera]);
  }
  const keyOf = (name: string) => MyPinYinMap.getMap().get(name) ?? readings.get(name) ?? "";
  const sorted = <T>(names: Map<string, T>) =>
    [...names].sort(([one], [other]) => (keyOf(one) < keyOf(other) ? -1 : keyOf(one) > keyOf(other) ? 1 : 0));
  return sorted(districts).map(([name, crossings]) => ({
    name,
    crossings: sorted(crossings).map(([name, cameras]) => ({ name, cameras })),
  }));
}

/** The text of a crossing's row, by which the server names those that are free. */
export const rowText = ({ name, cameras }: Crossing) => `${name}(${cameras.length})`;
