import { afterEach, expect, test, vi } from "vitest";
import { settlePeople } from "./firstPeople";
import { findLicence, findVehicle } from "./register";
import { World } from "./World";

afterEach(() => void vi.useRealTimers());

const goTo = (day: string) => vi.setSystemTime(new Date(`${day}T08:00:00+08:00`));

test("the registers go on with the year; who had let his licence run out before stays without one", () => {
  vi.useFakeTimers({ toFake: ["Date"] });
  goTo("2027-01-03");
  const world = new World();
  settlePeople(world);
  const inspection = () => findVehicle(world, { hphm: "特A5R721", hpzl: "02" })?.yxqz;
  const licence = () => findLicence(world, { jszh: "900101197511080011", dabh: "900100777888" });
  const neglected = () => findLicence(world, { jszh: "900101198604120128", dabh: "900100318806" })?.yxqz;
  const ended = neglected();

  expect(licence()).toMatchObject({ cclzrq: "2017-01-20", ljjf: 9 });
  goTo("2027-01-19");
  expect(licence()?.ljjf).toBe(9);
  goTo("2027-01-20");
  expect(licence()?.ljjf).toBe(0);

  goTo("2027-02-13");
  expect(inspection()).toBe("2027-02-13 00:00:00");
  goTo("2027-02-14");
  expect(inspection()).toBe("2028-02-13 00:00:00");

  const { yxqz = "" } = licence() ?? {};
  goTo("2035-01-03");
  expect(licence()).toMatchObject({ yxqs: yxqz, yxqz: `${Number(yxqz?.slice(0, 4)) + 10}${yxqz?.slice(4)}` });
  expect(neglected()).toBe(ended);
});
