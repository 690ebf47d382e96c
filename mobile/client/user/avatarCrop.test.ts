import { expect, test } from "vitest";
import { center, move, zoom } from "./avatarCrop";

const screen = { width: 360, height: 640 };
/** The square's upper left corner on that screen. */
const [left, top] = [100, 240];

test.each([
  ["a small one is enlarged until it covers the square", 100, 50, { x: 20, y: 240, scale: 3.2 }],
  ["one that fits keeps its size", 300, 200, { x: 30, y: 220, scale: 1 }],
  ["a wide one is shown whole", 2000, 1000, { x: 0, y: 230, scale: 0.18 }],
  ["a tall one too", 960, 1280, { x: 0, y: 80, scale: 0.375 }],
  ["a strip stands out on both sides", 1000, 200, { x: -220, y: 240, scale: 0.8 }],
])("a photo begins in the middle: %s", (_, width, height, { x, y, scale }) => {
  const position = center({ width, height }, screen);
  expect(position.scale).toBeCloseTo(scale);
  expect([position.x + left, position.y + top]).toEqual([expect.closeTo(x), expect.closeTo(y)]);
});

const photo = { width: 400, height: 200 };
const start = { x: -120, y: -20, scale: 1 };

test.each([
  ["a push moves it", move(photo, start, 30, -10), { x: -90, y: -30, scale: 1 }],
  ["its left and upper edge stop at the square's", move(photo, start, 900, 900), { x: 0, y: 0, scale: 1 }],
  ["so do the others", move(photo, start, -900, -900), { x: -240, y: -40, scale: 1 }],
  ["it grows about its middle", zoom(photo, start, 1), { x: -320, y: -120, scale: 2 }],
  ["it never gets smaller than the square", zoom(photo, start, -5), { x: -80, y: 0, scale: 0.8 }],
  ["at the edge it still covers the square", zoom(photo, { x: 0, y: 0, scale: 1 }, -0.1), { x: 0, y: 0, scale: 0.9 }],
])("%s", (_, { x, y, scale }, expected) => {
  expect({ x: x + 0, y: y + 0, scale }).toEqual({
    x: expect.closeTo(expected.x),
    y: expect.closeTo(expected.y),
    scale: expect.closeTo(expected.scale),
  });
});
