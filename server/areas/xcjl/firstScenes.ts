import { MiravEventType } from "../../../mobile/shared/_enum/MiravEventType";

/** On the way to work, back, and later. */
const clocks = ["18:12", "08:05", "08:21", "18:34", "07:58", "19:16", "12:40", "08:11"];

const jams = Array.from({ length: 40 }, (_, i) => ({
  type: MiravEventType.拥堵.code,
  daysAgo: 1 + Math.floor(i / 2) * 3 + (i % 2),
  clock: clocks[(i * 3) % clocks.length] ?? "",
}));

const parked = [3, 9, 16, 30, 41].map((daysAgo, i) => ({
  type: MiravEventType.违停.code,
  daysAgo,
  clock: clocks[i + 1] ?? "",
}));

/** What the first mirror has taken before the first day; of each type the newest first. `thumbnails` has them in small. */
export const firstScenes = [...jams, ...parked].map((scene, i) => ({ ...scene, seed: i + 1 }));
