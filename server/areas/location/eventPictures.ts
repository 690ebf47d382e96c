// The photos and voices of the events on the road. Those of the sample city are drawn; residents send their own.
import { downloads } from "../../area";
import { findFile } from "../../files";
import { car } from "../../scenes/car";
import { cone, cones } from "../../scenes/cones";
import { drawParkedCar } from "../../scenes/parkedCar";
import { drawStreet } from "../../scenes/street";
import type { Size } from "../../scenes/svg";
import signs from "../home/signs.json";
import fog from "./voices/fog.mp3?inline";
import lightsOut from "./voices/lights-out.mp3?inline";

const voices: Record<string, string> = { fog, "lights-out": lightsOut };

/** By the "size" of the request: the whole picture, and one for a small place. */
const sizes = new Map<string | null, Size>([
  ["1", [900, 1200]],
  ["2", [300, 400]],
]);

const place = (drawing: string, x: number, y: number, scale: number) =>
  `<g transform="translate(${x} ${y}) scale(${scale})">${drawing}</g>`;

/** One of the city's signs, without its board. Its middle is at 0, 0. */
const symbol = (name: keyof typeof signs, color: string) =>
  `<svg x="-128" y="-128" width="256" height="256" viewBox="0 0 256 256" color="${color}">${signs[name]}</svg>`;

const warning = (name: keyof typeof signs) =>
  `<path stroke="#7d8a94" stroke-width="4" d="M0 0v74"/><path fill="#ffc83d" stroke="#22303b" stroke-width="3" stroke-linejoin="round" d="M0-26 26 20h-52z"/>${place(symbol(name, "#22303b"), 0, 5, 0.1)}`;

/** What stands or lies on the road, by subject; the others have a sign at its side. */
const fronts: Record<string, (view: number) => string> = {
  // Eleven or twelve of them, and on every photo they are a little further
  ducks: (view) =>
    Array.from({ length: 12 }, (_, i) =>
      place(
        symbol("ducks", i ? "#ffd23f" : "#fff"),
        30 - i * 9 + view * 2 - (i ? 8 : 0),
        140 + (i % 2) * 5 - (i ? 0 : 6),
        i ? 0.05 : 0.11,
      ),
    ).join(""),
  sofa: () => place(symbol("sofa", "#d9480f"), 18, 138, 0.24),
  water: () =>
    '<path fill="#9fd3ee" opacity=".85" d="M-58 150q10-18 46-16 30-10 52 4 26 4 14 18-20 14-52 8-52 6-60-14z"/><path fill="none" stroke="#fff" stroke-width="1.500" d="M-34 150q12-6 24 0m10-6q12-6 24 0m-16 14q10-5 20 0"/>',
  accident: (view) =>
    place(car({ color: "#d9dfe3", from: "back" }), 14, 132, 0.34) +
    place(
      `<g transform="rotate(${view % 2 ? -7 : 5})">${car({ color: "#a8452f", from: "back" })}</g>`,
      -12,
      158,
      0.42,
    ) +
    place(cone, 44, 166, 0.9),
  "road-works": () => cones + place(warning("road-works"), 36, 92, 0.9),
};

function draw(subject: string, view: number, size: Size) {
  if (subject === "no-parking")
    return drawParkedCar({ size, view: view % 2 ? "back" : "front", plate: `特A${(4 + view) * 7919}`.slice(0, 7) });
  if (!Object.hasOwn(signs, subject)) return;
  const front = fronts[subject]?.(view) ?? place(warning(subject as keyof typeof signs), 36, 92, 0.9);
  const cars = { car: 17, signal: 16, bridge: 14 }[subject] ?? 3;
  return drawStreet({ size, cars, seed: subject.length * 31 + view, front });
}

export default downloads({
  "road/geteventpointimage": ({ world }, query) => {
    const [, subject = "", view] = /^([a-z-]+)-(\d+)$/.exec(query.get("src") ?? "") ?? [];
    const drawn = subject && draw(subject, Number(view), sizes.get(query.get("size")) ?? [900, 1200]);
    return drawn ? { type: "image/svg+xml", content: drawn } : findFile(world, query.get("src") ?? "");
  },
  "road/geteventpointvoice": ({ world }, query) => {
    const name = query.get("src") ?? "";
    const [, sound] = (Object.hasOwn(voices, name) ? voices[name] : "")?.split(",") ?? [];
    return sound ? { type: "audio/mpeg", content: Buffer.from(sound, "base64") } : findFile(world, name);
  },
});
