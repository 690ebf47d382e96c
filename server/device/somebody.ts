import { drawPerson } from "../scenes/person";
import type { Subject } from "./subjects";

export const somebody: Subject = {
  name: "Somebody",
  draw: ({ from, size, count }) => drawPerson({ size, place: from === "camera" ? "home" : "river", seed: 3 + count }),
};
