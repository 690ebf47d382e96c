import { car } from "./car";
import { photo, type Size } from "./svg";

const cables = [-78, 78]
  .map((x) => [24, 40, 56, 72].map((wide, i) => `M${x - wide} 112 ${x} ${40 + i * 7} ${x + wide} 112`).join(""))
  .join("");

/** The river with one of its bridges, seen from the bank. */
export const drawRiver = (size: Size) =>
  photo(
    size,
    200,
    `<path fill="#cfe6f3" d="M-300 0h600v200h-600z"/><path fill="#a9c6d8" d="M-300 104V70h34v12h26V52h30v30h24V64h28v20h30V46h26v40h34V72h40v14h32V58h28v26h30V40h28v42h26V66h34v18h30V54h28v30h32V70h30v34z"/><path fill="#8fbf9a" d="M-300 100q150-14 300-4t300-2v14h-600z"/><path fill="#8cc4e2" d="M-300 106h600v94h-600z"/><path stroke="#b9dcef" stroke-width="2" stroke-linecap="round" d="M-150 140h40m60 10h56m50-16h34m-190 34h44m76 8h50m44-22h40"/><path fill="#7f95a7" d="M-82 34h8v112h-8zM74 34h8v112h-8z"/><path fill="none" stroke="#f4f7f9" stroke-width="1.600" d="${cables}"/><path fill="#f4f7f9" d="M-300 110h600v4h-600z"/><path fill="#5f7587" d="M-300 114h600v7h-600z"/><g transform="translate(-30 112) scale(.130)">${car({ color: "#a8452f", from: "back" })}</g><g transform="translate(24 112) scale(.130)">${car({ color: "#e9eef2", from: "back" })}</g><path fill="#5d9c74" d="M-300 200v-16q120-16 240-4t180-2 180 4v18z"/>`,
  );
