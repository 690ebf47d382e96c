import { photo, pick, type Size } from "./svg";

export interface Person {
  size?: Size;
  /** Close before a wall, further away by the river, or for a portrait. */
  place: "home" | "river" | "studio";
  /** Another one. */
  seed?: number;
}

const places = {
  home: '<path fill="#f0e6d8" d="M-200 0h400v100h-400z"/><g transform="translate(13 -3)"><path fill="#fff" d="M-70 8h34v40h-34z"/><path fill="#b9dcef" d="M-67 11h28v34h-28z"/><path fill="#8fbf9a" d="M-67 36q9-9 15-3t13-2v14h-28z"/></g><g transform="translate(-16 -4)"><path fill="#a9714b" d="M36 30h60v3H36z"/><path fill="#5b7f9c" d="M40 14h5v16h-5z"/><path fill="#e07b0a" d="M46 17h4v13h-4z"/><path fill="#6fa287" d="M52 15h6v15h-6z"/></g>',
  river:
    '<path fill="#cfe6f3" d="M-200 0h400v60h-400z"/><circle cx="44" cy="15" r="7" fill="#fff2c9"/><path fill="#a9c6d8" d="M-200 55V40h60V30h22v16h26V34h18v12h30V28h16v18h40V36h24v10h34V30h20v12h110v13z"/><path fill="#8dbbd6" d="M-200 54h400v24h-400z"/><path stroke="#fff" stroke-width="1.200" opacity=".6" d="M-60 62h18m50 4h22m-60 6h16m60-12h14"/><path fill="none" stroke="#d9534a" stroke-width="2" d="M-200 56h400M-60 56q30-30 60 0m0 0q30-30 60 0"/><path fill="#9fc6a8" d="M-200 76h400v24h-400z"/>',
  studio: '<path fill="#dbf2fe" d="M-200 0h400v100h-400z"/>',
};

const stands = {
  home: "translate(-34 24) scale(.76)",
  river: "translate(-12 52) scale(.48)",
  studio: "translate(-50 0)",
};

const grounds = ["#006fb5", "#4f7396", "#1b9a80", "#6a62c4", "#2f4858"];
const hairs = ["#2c2a2c", "#3f332c", "#55504e"];

/** Somebody from the breast up, worth cropping: there is much around the face. */
export function drawPerson({ size = [960, 1280], place, seed = 1 }: Person) {
  const hair = pick(hairs, (seed % 3) / 3);
  const coat = pick(grounds, (seed % 5) / 5);
  const long = seed % 2 ? "" : `<path d="M25 42c0-34 50-34 50 0v30H25Z" fill="${hair}"/>`;
  return photo(
    size,
    100,
    `${places[place]}<g transform="${stands[place]}">${long}<path d="M14 104c0-24 14-32 36-32s36 8 36 32Z" fill="${coat}"/><path d="m40 72 10 14 10-14Z" fill="#fff"/><path d="M42 58h16v16l-8 8-8-8Z" fill="#eebf9f"/><ellipse cx="50" cy="45" rx="19" ry="22" fill="#f7d2b6"/><path d="M30 44c-3-28 43-28 40 0-3-10-8-14-14-16-8 5-18 6-26 16Z" fill="${hair}"/><path d="M42 55q8 6 16 0" fill="none" stroke="#b9765a" stroke-width="2" stroke-linecap="round"/><path d="M42 45v2m16-2v2" stroke="#3a3431" stroke-width="3" stroke-linecap="round"/></g>`,
  );
}
