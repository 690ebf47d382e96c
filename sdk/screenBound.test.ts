import { expect, test } from "vitest";
import { bindToScreen, changeScreen, isScreenGone, isSilent } from "./screenBound";

test.each([
  [false, "has nothing more to say"],
  [true, "still speaks, but on no screen of its own"],
])("what a late step begins is late too; begun for everywhere (%s), it %s", (everywhere) => {
  const heard: boolean[][] = [];
  let follow = () => {};
  const answer = bindToScreen(() => {
    follow = bindToScreen(() => heard.push([isScreenGone(), isSilent()]), { everywhere });
  });
  answer();
  follow();
  changeScreen();
  answer();
  follow();
  expect(heard).toEqual([
    [false, false],
    [true, !everywhere],
  ]);
});
