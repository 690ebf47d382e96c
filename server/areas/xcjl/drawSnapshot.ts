import { MiravEventType } from "../../../mobile/shared/_enum/MiravEventType";
import { paints } from "../../scenes/car";
import { drawParkedCar } from "../../scenes/parkedCar";
import { drawStreet } from "../../scenes/street";
import { chances, lightAt, pick, type Size } from "../../scenes/svg";

export interface Scene {
  /** A `MiravEventType` code. */
  type: number;
  /** "yyyy-MM-dd HH:mm:ss". */
  time: string;
  /** Another one for each snapshot. */
  seed: number;
}

/** What the mirror sees when its owner takes a snapshot. */
export function drawSnapshot({ type, time, seed }: Scene, size: Size = [1280, 720]) {
  const chance = chances(seed);
  if (type === MiravEventType.违停.code) {
    const plate = `特A${String(seed * 7919)
      .padStart(5, "3")
      .slice(-5)}`;
    return drawParkedCar({ size, view: seed % 2 ? "back" : "front", plate, color: pick(paints, chance()) });
  }
  if (type === MiravEventType.美景.code) return drawStreet({ size, light: "dusk", cars: 1, seed });
  return drawStreet({ size, light: lightAt(time), cars: 9 + Math.floor(chance() * 8), seed });
}
