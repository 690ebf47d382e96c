import { houses } from "./parkedCar";
import { photo, type Size } from "./svg";

const tree = (x: number) =>
  `<path stroke="#7a6a58" stroke-width="7" d="M${x} 214v-60"/><circle cx="${x}" cy="128" r="38" fill="#5d9c74"/>`;

const stripes = [-3, -2, -1, 0, 1, 2, 3].map((i) => `M${i * 34 - 9} 222h18l${i * 9 + 6} 98h-30z`).join("");

/** A street of the old town with its pedestrian crossing, seen by who waits to cross it. */
export const drawCrossing = (size: Size) =>
  photo(
    size,
    320,
    `<path fill="#cfe7f4" d="M-480 0h960v320h-960z"/><g transform="translate(-160)">${houses}</g><g transform="translate(160)">${houses}</g><g transform="translate(-480)">${houses}</g><path fill="#c9cfd2" d="M-480 186h960v30h-960z"/><path fill="#5f7587" d="M-480 216h960v104h-960z"/><path fill="#f2f4f5" d="M-480 214h960v4h-960z"/><path fill="#f2f4f5" d="${stripes}"/>${tree(-190)}${tree(186)}`,
  );
