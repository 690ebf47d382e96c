import { expect, test } from "vitest";
import { AddressAndDeviceInfoV2 } from "../../shared/model/AddressAndDeviceInfoV2";
import { rowText, toDistricts } from "./districts";

const camera = (district: string | null, districtPinYin: string | null, tag: string, tagPinYin: string | null) =>
  AddressAndDeviceInfoV2.of({ district, districtPinYin, tag, tagPinYin });

const twice = camera("b", "b", "x", "x");

test.each([
  ["nothing", [], []],
  [
    "names by how they are read",
    [camera("一", "yi", "c", "c"), camera("二", "er", "c", "c")],
    ["二: c(1)", "一: c(1)"],
  ],
  [
    "crossings read alike in the server's order",
    [camera("a", "a", "z", "m"), camera("a", "a", "y", "m"), camera("a", "a", "x", "b"), camera("a", "a", "z", "m")],
    ["a: x(1) z(2) y(1)"],
  ],
  ["no camera without a district", [camera(null, null, "c", "c"), camera(" ", "", "c", "c"), null], []],
  ["a camera that comes twice", [twice, twice], ["b: x(1)"]],
  [
    "the settings' reading before the server's",
    [camera("a", "a", "北路口", "beilukou"), camera("a", "a", "Oskelbrug", "zzz")],
    ["a: Oskelbrug(1) 北路口(1)"],
  ],
])("the list of crossings: %s", (_, cameras, lines) => {
  const districts = toDistricts(cameras);
  expect(districts.map(({ name, crossings }) => `${name}: ${crossings.map(rowText).join(" ")}`)).toEqual(lines);
});
