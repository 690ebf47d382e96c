// The four characters that only a person reads, for forms that anybody may send.
import { MyTransCode } from "../../../mobile/shared/model/MyTransCode";
import { WebTransException } from "../../../mobile/shared/wire/WebTransException";
import { downloads } from "../../area";
import type { Caller } from "../../Caller";
import { keep } from "../../World";

/** What each browser was shown last, by its name. */
export const captchasOf = keep<Map<string, string>>("captchas", () => new Map());

/** Nothing that looks like something else. */
const characters = "23456789ABCDEFGHJKMNPQRSTUVWXYZ";

const below = (limit: number) => Math.floor(Math.random() * limit);

/** Refuses the form unless the user has read the picture. Each picture serves once. */
export function checkCaptcha({ world, browser = "" }: Caller, typed: string | null) {
  const shown = captchasOf(world).get(browser);
  const end = () => void captchasOf(world).delete(browser);
  end();
  world.afterwards(end);
  if (!shown || typed?.trim().toUpperCase() !== shown) {
    throw new WebTransException(MyTransCode.验证码错误.code, MyTransCode.验证码错误.message);
  }
}

/** The characters, each a little askew, with lines across them. */
function draw(text: string) {
  const letters = [...text].map(
    (letter, index) =>
      `<text transform="translate(${12 + index * 19} 15) rotate(${below(30) - 15})" fill="hsl(${below(360)} 60% 32%)">${letter}</text>`,
  );
  const lines = [1, 2, 3].map(
    () => `<path d="M0 ${below(20)}Q${below(85)} ${below(20)} 85 ${below(20)}" stroke="hsl(${below(360)} 40% 60%)"/>`,
  );
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 85 20" width="170" height="40" fill="none">
    <path d="M0 0h85v20H0Z" fill="#eef4f7"/>${lines.join("")}
    <g font-family="monospace" font-size="17" font-weight="600" text-anchor="middle">${letters.join("")}</g></svg>`;
}

export default downloads({
  "user/validatecode"(caller) {
    const text = Array.from({ length: 4 }, () => characters[below(characters.length)]).join("");
    captchasOf(caller.world).set(caller.nameBrowser(), text);
    return { type: "image/svg+xml", content: draw(text) };
  },
});
