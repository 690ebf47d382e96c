import { downloads } from "../../area";
import { drawAccident } from "../../scenes/accident";
import { cones } from "../../scenes/cones";
import { drawCrossing } from "../../scenes/crossing";
import { drawPaper } from "../../scenes/papers";
import { drawParkedCar } from "../../scenes/parkedCar";
import { drawRiver } from "../../scenes/river";
import { drawStreet } from "../../scenes/street";
import signs from "./signs.json";

const isSign = (name: string): name is keyof typeof signs => Object.hasOwn(signs, name);

/** The address of the picture that news about a subject bring. */
export function pictureOf(subject: string) {
  if (!isSign(subject)) throw new Error(`There is no sign for ${subject}`);
  return `news/picture?of=${subject}`;
}

const size = [334, 200] as const;
const plate = "特A5H083";
const rain =
  '<path stroke="#fff" stroke-width="1.5" stroke-linecap="round" opacity=".6" d="M-140 14l-6 16m38 8-6 16m30-44-6 16m34 22-6 16m32-40-6 16m28 34-6 16m34-62-6 16m30 20-6 16m38-50-6 16m26 30-6 16m28-52-6 16M-120 96l-6 16m52-6-6 16m58 4-6 16m60-50-6 16m58 14-6 16m46-40-6 16"/>';

/** Three street lamps, each as far away as its size says, and the ground that they light. */
const lamps = [17, 32, 62]
  .map(
    (size) =>
      `<g transform="translate(${1.45 * size} ${68 + size}) scale(${size / 100})"><path fill="#ffe7a8" opacity=".2" d="M-52-176-150 8H46z"/><ellipse cx="-52" cy="4" rx="96" ry="13" fill="#ffe7a8" opacity=".35"/><path fill="none" stroke="#93a5b5" stroke-width="7" d="M0 0v-150q0-34-44-34"/><path fill="#fff3cf" d="M-76-176h48l-6-14h-36z"/></g>`,
  )
  .join("");

/** Where news happen, and what they are about there; all others are about the road. */
const scenes: [draw: () => string, subjects: string][] = [
  [() => drawRiver(size), "bridge tunnel water ducks"],
  [() => drawCrossing(size), "crossing school bicycle helmet bus"],
  [() => drawParkedCar({ size, view: "front", plate }), "parking no-parking phone sofa"],
  [() => drawAccident({ size, view: "front", plate }), "accident"],
  [() => drawPaper({ size, kind: "driver" }), "licence card"],
  [() => drawStreet({ size, cars: 2, seed: 5, front: cones }), "road-works"],
  [() => drawStreet({ size, light: "dusk", cars: 5, seed: 4 }), "mirror toll signal"],
  [() => drawStreet({ size, light: "dusk", cars: 3, seed: 7, front: rain }), "rain"],
  [() => drawStreet({ size, light: "night", cars: 4, seed: 2 }), "lantern station"],
  [() => drawStreet({ size, light: "night", cars: 0, seed: 6, front: lamps }), "street-light"],
];
const drawRoad = () => drawStreet({ size, cars: 4, seed: 3 });

/** A scene of the city, and the subject on a sign. */
function draw(subject: keyof typeof signs) {
  const [drawScene = drawRoad] = scenes.find(([, subjects]) => subjects.split(" ").includes(subject)) ?? [];
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 334 200" width="668" height="400">
${drawScene()}
<rect x="14" y="128" width="58" height="58" rx="9" fill="#006fb5" stroke="#fff" stroke-width="3"/>
<svg x="22" y="136" width="42" height="42" viewBox="0 0 256 256" color="#fff">${signs[subject]}</svg>
</svg>`;
}

export default downloads({
  "news/picture": (_, query) => {
    const subject = query.get("of") ?? "";
    return isSign(subject) ? { type: "image/svg+xml", content: draw(subject) } : undefined;
  },
});
