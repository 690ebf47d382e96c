// The four characters that only a person reads, for forms that anybody may send.
import { randomInt } from "node:crypto";
import { MyTransCode } from "../../../mobile/shared/model/MyTransCode";
import { WebTransException } from "../../../mobile/shared/wire/WebTransException";
import { downloads } from "../../area";
import type { Caller } from "../../Caller";
import { keep } from "../../World";
import letters from "./letters.json";

/** What each browser was shown last, by its name. */
export const captchasOf = keep<Map<string, string>>("captchas", () => new Map());

/** Nothing that looks like something else. Each has its strokes, and a stroke its points: across from 0 to a, down to e. */
const characters = Object.keys(letters) as (keyof typeof letters)[];

/** Refuses the form unless the user has read the picture. Each picture serves once. */
export function checkCaptcha({ world, browser = "" }: Caller, typed: string | null) {
  const shown = captchasOf(world).get(browser);
  const useUp = () => void captchasOf(world).delete(browser);
  useUp();
  // A form that is refused takes back all that it has changed
  world.afterwards(useUp);
  if (!shown || typed?.trim().toUpperCase() !== shown) {
    throw new WebTransException(MyTransCode.验证码错误.code, MyTransCode.验证码错误.message);
  }
}

/** A character's strokes by hand: no two of the same are alike. */
function write(letter: keyof typeof letters, index: number) {
  const slope = (randomInt(50) - 25) / 100;
  const [left, top] = [7 + index * 19 + randomInt(3), 2 + randomInt(3)];
  const toPoint = (digits: string) => {
    const [x = 0, y = 0] = Array.from(digits, (digit) => Number.parseInt(digit, 16) + (randomInt(100) - 50) / 90);
    return `${(left + 1.1 * x - slope * (y - 7)).toFixed(1)} ${(top + y + slope * (x - 5)).toFixed(1)}`;
  };
  const strokes = letters[letter].split(" ").map((stroke) => `M${stroke.match(/../g)?.map(toPoint).join("L")}`);
  return `<path d="${strokes.join("")}" stroke="hsl(${randomInt(360)} 60% 32%)"/>`;
}

/** The characters, each a little askew, with lines across them. */
function draw(text: readonly (keyof typeof letters)[]) {
  const lines = [1, 2, 3].map(
    () =>
      `<path d="M0 ${randomInt(20)}Q${randomInt(85)} ${randomInt(20)} 85 ${randomInt(20)}" stroke-width="1" stroke="hsl(${randomInt(360)} 40% 60%)"/>`,
  );
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 85 20" width="170" height="40" fill="none">
    <path d="M0 0h85v20H0Z" fill="#eef4f7"/>${lines.join("")}
    <g stroke-width="1.700" stroke-linecap="round" stroke-linejoin="round">${text.map(write).join("")}</g></svg>`;
}

export default downloads({
  "user/validatecode"(caller) {
    const text = Array.from({ length: 4 }, () => characters[randomInt(characters.length)] ?? "2");
    captchasOf(caller.world).set(caller.nameBrowser(), text.join(""));
    return { type: "image/svg+xml", content: draw(text) };
  },
});
