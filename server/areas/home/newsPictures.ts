import { downloads } from "../../area";
import signs from "./signs.json";

const isSign = (name: string): name is keyof typeof signs => Object.hasOwn(signs, name);

/** The address of the picture that news about a subject bring. */
export function pictureOf(subject: string) {
  if (!isSign(subject)) throw new Error(`There is no sign for ${subject}`);
  return `news/picture?of=${subject}`;
}

/** A road in the city, with the subject on its sign. */
const draw = (sign: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 334 200" width="668" height="400">
<path fill="#cfe9f7" d="M0 0h334v200H0z"/>
<path fill="#a9d3ea" d="M10 50h34v70H10zM52 30h30v90H52zM92 62h28v58H92zM214 44h34v76h-34zM256 24h32v96h-32zM296 58h28v62h-28z"/>
<path fill="#8ccbb8" d="M0 96c60-18 110-16 167-2s110 10 167-2v108H0z"/>
<path fill="#5d7b92" d="M136 94h62l130 106H6z"/>
<path stroke="#fff" stroke-width="3.5" stroke-dasharray="16 12" d="M152 96 92 200M182 96l60 104"/>
<path fill="#7d96a8" d="M164 80h6v34h-6z"/>
<rect x="133" y="18" width="68" height="68" rx="9" fill="#006fb5" stroke="#fff" stroke-width="3"/>
<svg x="142" y="27" width="50" height="50" viewBox="0 0 256 256" color="#fff">${sign}</svg>
</svg>`;

export default downloads({
  "news/picture": (_, query) => {
    const subject = query.get("of") ?? "";
    return isSign(subject) ? { type: "image/svg+xml", content: draw(signs[subject]) } : undefined;
  },
});
