import { car } from "./car";
import { photo, type Size } from "./svg";

/** The three photos of an accident: towards the front of the cars, towards their rear, and the damage. */
export const accidentViews = ["front", "back", "near"] as const;

export interface Accident {
  size?: Size;
  view: (typeof accidentViews)[number];
  plate: string;
}

const ground = `<path fill="#cfe6f3" d="M-480 0h960v130h-960z"/><path fill="#a9c6d8" d="M-480 128V74h60v20h44V58h62v36h38V66h70v30h52V52h58v40h46V70h64v26h40V60h66v34h48V72h60v22h52V56h64v40h72v32z"/><path fill="#8fbf9a" d="M-480 126h960v30h-960z"/><path fill="#5f7587" d="M-480 150h960v170h-960z"/><path fill="#dfe8ee" d="M-480 150h960v4h-960z"/>`;

/** The solid line between the lanes, on which the wheels of both cars can be seen. */
const lane = '<path fill="#f2f4f5" d="M-3 154h6l14 166h-34z"/>';

/** The corner of a car's bumper and the lamp above it, pushed in. */
const dent =
  '<path fill="#8d99a2" d="m86-46-38 2 8 10-4 12 12 4 22-2z"/><path fill="#55636e" d="m86-42-24 4 6 8-4 8 22 2z"/><path fill="none" stroke="#33444f" stroke-width="1.5" stroke-linejoin="round" d="m48-44 8 10-4 12m-8-6 10-2m2-36 6 8-5 5 7 8m14-22-9 8 4 7"/><path fill="none" stroke="#f4f7f9" stroke-width="1.2" d="m34-24 12 1m-8 5 10-1"/>';

const triangle =
  '<path fill="#fff" stroke="#d0342c" stroke-width="6" stroke-linejoin="round" d="M0-34 20 0h-40z"/><path stroke="#7d8a94" stroke-width="3" d="M-20 3h40"/>';

/** Two cars that have touched while one of them changed the lane. */
export function drawAccident({ size = [1280, 960], view, plate }: Accident) {
  const from = view === "back" ? "back" : "front";
  const other = car({ color: "#a8452f", plate: "特A6W240", from });
  const own = car({ color: "#5b7f9c", plate, from });
  // From behind one sees them the other way round
  const side = view === "back" ? -1 : 1;
  const cars = `<g transform="translate(${side * 72} 262) rotate(${side * -5}) scale(.98)">${other}</g><g transform="translate(${side * -72} 286) scale(1.1)">${own}<g transform="scale(${side} 1)">${dent}</g></g>`;
  const scene = `${ground}${lane}${cars}`;
  if (view === "near") return photo(size, 320, `<g transform="translate(-12 -560) scale(3)">${scene}</g>`);
  return photo(size, 320, `${scene}<g transform="translate(${side * 176} 300)">${triangle}</g>`);
}
