import { line } from "./svg";

export const paints = [
  "#e9eef2",
  "#5b7f9c",
  "#e07b0a",
  "#d9dfe3",
  "#3d6f94",
  "#b9c7d1",
  "#a8452f",
  "#6c8aa0",
  "#2f4858",
];

export interface Car {
  color: string;
  /** Such as 特A9C535. */
  plate?: string;
  from: "front" | "back";
  isNight?: boolean;
}

/** A car that stands on the ground around the point 0, 0 and is 172 wide and 120 high. */
export function car({ color, plate, from, isNight }: Car) {
  const lamps =
    from === "front"
      ? `<path fill="#fdf6d8" stroke="#8fa0ab" stroke-width="2" d="M-80-66h28q6 0 4 7t-8 8h-24zM80-66H52q-6 0-4 7t8 8h24z"/><path fill="#2a3740" d="M-34-64h68l-5 14h-58z"/><path stroke="#8fa0ab" stroke-width="1.5" d="M-32-59h64m-62 5h60"/>`
      : `<path fill="${isNight ? "#ff4a36" : "#c4281c"}" d="M-82-64h30v15h-30zm134 0h30v15H52z"/><path fill="#f0a23a" d="M-58-64h8v15h-8zm108 0h8v15h-8z"/>`;
  return `<ellipse rx="92" ry="9" fill="#2c3a46" opacity=".35"/><path fill="#1f2a33" d="M-78-30h30V0h-22a8 8 0 0 1-8-8zm126 0h30v22a8 8 0 0 1-8 8H48z"/><path fill="${color}" d="M-50-120h100q9 0 13 9l15 35q8 4 8 14v36q0 8-8 8H-78q-8 0-8-8v-36q0-10 8-14l15-35q4-9 13-9z"/><path fill="#fff" opacity=".4" d="M-50-120h100q9 0 13 9l1 3H-64l1-3q4-9 13-9z"/><path fill="${isNight || from === "back" ? "#33444f" : "#46606f"}" d="M-46-110h92q5 0 7 5l12 29H-65l12-29q2-5 7-5z"/><path fill="#fff" opacity=".16" d="M-38-108h22l-14 32h-22z"/><path fill="#b8c2c8" d="M-86-46H86v20q0 8-8 8H-78q-8 0-8-8z"/>${lamps}${plate ? plateOf(plate) : ""}`;
}

/** On a plate a dot follows the city's letter. */
const plateOf = (text: string) =>
  `<rect x="-29" y="-44" width="58" height="18" rx="2.2" fill="#0b57a8" stroke="#fff" stroke-width="1.2"/>${line(
    text.replace(/^(..)(?=.)/u, "$1·"),
    0,
    -31.2,
    { width: 50, size: 10.4, isEven: true, style: 'fill="#fff" font-weight="600" text-anchor="middle"' },
  )}`;
