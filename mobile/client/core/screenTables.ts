import type { Screens } from "./screens";

/** The areas' tables of screens, by their files. */
export const tables = import.meta.glob<Screens>(["../*/screens.ts", "!../core/**"], { eager: true, import: "screens" });
