// What stands before the desk's camera. A subject is one file of its area: `server/areas/<area>/subjects/*.ts`.
import type { Size } from "../scenes/svg";
import { somebody } from "./somebody";

export interface Subject {
  /** In the camera's panel. */
  name: string;
  /** The screens, by their names, that get it unless the desk has chosen another. */
  screens?: readonly string[];
  /** The photo as SVG text. */
  draw(shot: Shot): string;
}

export interface Shot {
  from: "camera" | "library";
  size: Size;
  /** How many photos of this subject were taken before, since the app has started. */
  count: number;
  /** "yyyy-MM-dd HH:mm:ss". */
  time: string;
  /** Of the car that the photo is about, as the desk sets it. */
  plate: string;
}

const ofAreas = import.meta.glob<Subject>("../areas/*/subjects/*.ts", { eager: true, import: "default" });
export const subjects = [somebody, ...Object.values(ofAreas)];

/** The chosen subject, or else the one that the screen is there for; on all others the user himself. */
export function subjectFor(chosen: string, screen: string) {
  return (
    subjects.find(({ name }) => name === chosen) ??
    subjects.find(({ screens }) => screens?.includes(screen)) ??
    somebody
  );
}
