import { expect, test } from "vitest";
import { accidentViews, drawAccident } from "./accident";
import { drawParkedCar, parkedViews } from "./parkedCar";
import { drawStreet } from "./street";
import { lightAt } from "./svg";

const countCars = (drawing: string) => drawing.split("<ellipse").length - 1;

test("a street has as many cars as wanted, and the same ones for the same seed", () => {
  expect([0, 5, 18].map((cars) => countCars(drawStreet({ cars })))).toEqual([0, 5, 18]);
  expect(drawStreet({ seed: 3 })).toBe(drawStreet({ seed: 3 }));
  expect(drawStreet({ seed: 3 })).not.toBe(drawStreet({ seed: 4 }));
});

test("in a film the cars drive on, and none gets lost", () => {
  const frames = [0, 0.5, 100].map((metres) => drawStreet({ cars: 7, driven: { camera: 0, cars: metres } }));
  expect(frames.map(countCars)).toEqual([7, 7, 7]);
  expect(new Set(frames).size).toBe(3);
});

test("what is written in a photo stays text", () => {
  const text = '<script>"&';
  for (const drawing of [
    drawStreet({ title: text, plate: text }),
    drawParkedCar({ view: "near", plate: text, time: text }),
  ])
    expect(drawing).not.toMatch(/<script|"&(?!#)/);
});

test.each([
  ["2024-05-17 05:59:00", "night"],
  ["2024-05-17 06:00:00", "dusk"],
  ["2024-05-17 12:00:00", "day"],
  ["2024-05-17 18:59:00", "dusk"],
  ["2024-05-17 19:00:00", "night"],
])("at %s it is %s", (time, light) => {
  expect(lightAt(time)).toBe(light);
});

test.each([
  ...parkedViews.map((view) => [`parked-${view}`, drawParkedCar({ view, plate: "特A5H083", color: "#5b7f9c" })]),
  ...accidentViews.map((view) => [`accident-${view}`, drawAccident({ view, plate: "特A5H083" })]),
])("the app's sample %s is what the camera sees", async (name, drawing) => {
  const sample = drawing?.replace(/ width="\d+" height="\d+"/, "");
  await expect(`${sample}\n`).toMatchFileSnapshot(`../../mobile/client/resources/${name}.svg`);
});
