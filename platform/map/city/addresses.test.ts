/*
 * Checks the address search in both directions against the city's own data: from texts to points,
 * from points to addresses, and once there and back.
 */
import { expect, test } from "vitest";
import { findAddress, findPoint } from "./addresses";
import { city, type Position } from "./city";
import { inMetres } from "./geometry";

const place = (name: string) => city.places.find((p) => p.name === name)?.point as Position;

test.each<[address: string, where: Position]>([
  ["东岭路1296号", place("市民广场自助厅")],
  ["云桥区东岭路1296号", place("市民广场自助厅")],
  ["Treskan省Varnholt市 云桥区 滨江东路118号附近", place("滨江自助厅")],
  ["滨江东路云桥路口", [109.99758, 29.9976]],
  ["东岭路与青屏路交叉口", place("东岭路青屏路口")],
  ["霁江医院", place("霁江医院")],
  ["霁江医院门口", place("霁江医院")],
  ["Oskelbrug2", [110.00996, 29.99491]],
  ["云桥区", [110.00415, 30.01082]],
  ["Varnholt市", city.center],
  ["Varnholt", city.center],
])("%s is found", (address, where) => {
  const point = findPoint(address, "Varnholt市");
  // Without a point the value is undefined, which fails the comparison. The tolerance leaves room
  // for house numbers, which lie 10 metres beside the middle of the street.
  expect(point && inMetres([[point.lng, point.lat], where]).length).toBeLessThan(30);
});

test.each([
  ["", "Varnholt市"],
  ["无名路3号", "Varnholt市"],
  ["东岭路1296号", "Dremmick市"],
])("%j in %s is unknown", (address, cityName) => {
  expect(findPoint(address, cityName)).toBeUndefined();
});

test("A house number leads to a point that has this address", () => {
  // One odd and one even number, as they lie on opposite sides: 1295 at 1295 * 5 = 6475 metres
  // along the street, 1296 at 6480.
  for (const number of [1295, 1296]) {
    const point = findPoint(`东岭路${number}号`);
    expect(point && findAddress(point)).toEqual({
      address: `Treskan省Varnholt市云桥区东岭路${number}号`,
      addressComponents: {
        province: "Treskan省",
        city: "Varnholt市",
        district: "云桥区",
        street: "东岭路",
        streetNumber: `${number}号`,
      },
    });
  }
});

// The bridge expects no house number, the gap takes a district whose border is less than 200
// metres away, and the last point has no district at all.
test.each([
  ["on a bridge", 109.99743, 29.9955, "Treskan省Varnholt市南汀区Oskelbrug"],
  ["between the borders of three districts", 109.986, 30.0, "Treskan省Varnholt市北渡区滨江西路936号"],
  ["in another city", 116.4, 39.9, undefined],
])("An address %s", (_, lng, lat, address) => {
  expect(findAddress({ lng, lat })?.address).toBe(address);
});
