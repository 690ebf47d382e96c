import { car } from "./car";
import { line, photo, type Size } from "./svg";

/** The three photos of a report: the whole car from its front, its front alone, the whole car from behind. */
export const parkedViews = ["front", "near", "back"] as const;

export interface ParkedCar {
  size?: Size;
  view: (typeof parkedViews)[number];
  plate: string;
  color?: string;
  /** Stamped into the corner. */
  time?: string;
}

/** A piece of the old town, 320 wide. It stands on the ground at 190. */
export const houses =
  '<path fill="#e6ddd0" d="M0 40h92v150H0z"/><path fill="#d4c7b5" d="M92 66h60v124H92z"/><path fill="#dfe6ea" d="M152 52h86v138h-86z"/><path fill="#cbbfae" d="M238 30h82v160h-82z"/><path fill="#8fb0c4" d="M14 62h18v24H14zm30 0h18v24H44zM14 104h18v24H14zm30 0h18v24H44zm60-18h14v20h-14zm22 0h14v20h-14zm40-12h16v22h-16zm28 0h16v22h-16zm-28 42h16v22h-16zm28 0h16v22h-16zm58-62h20v26h-20zm32 0h16v26h-16zm-32 46h20v26h-20zm32 0h16v26h-16z"/><path fill="#a9714b" d="M0 150h92v40H0z"/><path fill="#f4ead6" d="M0 146h92v10H0z"/>';

/** A street of the old town with its pavement, 960 wide. From behind the car one looks the other way. */
const street = `<path fill="#cfe7f4" d="M-480 0h960v320h-960z"/><g transform="translate(-160)">${houses}<g transform="translate(320)">${houses}</g><g transform="translate(-320)">${houses}</g></g><path fill="#c9cfd2" d="M-480 186h960v134h-960z"/><path stroke="#b4bcc0" stroke-width="2" d="M-480 214h960m-960 36h960M-100 186l-50 134M-10 186v134M80 186l52 134M-190 186l-100 134M170 186l104 134"/><path fill="#6d7b86" d="M-480 286h960v34h-960z"/><path fill="#f2f4f5" d="M-480 280h960v7h-960z"/>`;

const sign =
  '<path stroke="#7d8a94" stroke-width="3.7" d="M0 0v102"/><circle r="17" fill="#1565b0" stroke="#d0342c" stroke-width="4.4"/><path stroke="#d0342c" stroke-width="4" d="m-10.500-10.500 21 21"/>';

/** A car on the pavement, where it must not stand. */
export function drawParkedCar({ size = [1280, 960], view, plate, color = "#d9dfe3", time }: ParkedCar) {
  const isBack = view === "back";
  const half = (160 * size[0]) / size[1];
  const aside = Math.min(112, half - 24);
  const place = {
    front: "translate(-10 273) scale(1.02)",
    near: "translate(0 304) scale(1.96)",
    back: "translate(8 271) scale(1.02)",
  };
  const stamp = time
    ? line(time, half - 10, 310, {
        width: half,
        size: 13,
        style:
          'fill="#ffb648" stroke="#22303b" stroke-width="2.500" paint-order="stroke" text-anchor="end" font-weight="600"',
      })
    : "";
  return photo(
    size,
    320,
    `<g${isBack ? ' transform="scale(-1 1)"' : ""}>${street}</g>${view === "near" ? "" : `<g transform="translate(${isBack ? -aside : aside} 76)">${sign}</g>`}<g transform="${place[view]}">${car({ color, plate, from: isBack ? "back" : "front" })}</g>${stamp}`,
  );
}
