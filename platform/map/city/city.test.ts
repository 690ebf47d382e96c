/*
 * Checks the city's data for consistency. The first test compares the mended city's text with the
 * file, so a missing common point shows as a difference. The others collect the offenders' names
 * and expect none, so a failure names them.
 */
import { expect, test } from "vitest";
import { city, type Position } from "./city";
import { nearest, same } from "./geometry";
import { mend, write } from "./mend";

// After a change by hand, `npx vitest run city.test -u` mends the file
test("Streets that cross or end at each other share a point", async () => {
  await expect(write(mend(city))).toMatchFileSnapshot("./city.json");
});

test("Every street can be reached, and has no doubled point", () => {
  // Reached means that another street has an exactly equal point; passing close by isn't enough.
  const lost = city.streets.filter(
    (street) => !city.streets.some((other) => other !== street && other.line.some((p) => holds(street.line, p))),
  );
  const doubled = city.streets.filter(({ line }) => line.some((p, i) => i > 0 && same(p, line[i - 1] as Position)));
  expect([...lost, ...doubled].map(({ name }) => name)).toEqual([]);
});

test("Every name is given once", () => {
  const names = [...city.streets, ...city.places, ...city.districts].map(({ name }) => name);
  expect(names.filter((name, i) => names.indexOf(name) < i)).toEqual([]);
});

test("Every place lies at a street, and its address exists", () => {
  const astray = city.places.filter(({ point, street, number = 0 }) => {
    // An unknown street, or one without numbers, counts as -1, so even the default number 0 is too
    // high.
    const numbers = city.streets.find(({ name }) => name === street)?.numbers ?? -1;
    return city.streets.every(({ line }) => nearest(point, line).far > 60) || (street && number > numbers);
  });
  expect(astray.map(({ name }) => name)).toEqual([]);
});

const holds = (line: Position[], position: Position) => line.some((other) => same(other, position));
