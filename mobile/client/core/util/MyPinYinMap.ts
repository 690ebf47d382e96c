import { edition } from "../../../../settings.json";

const readings: ReadonlyMap<string, string> = /* @__PURE__ */ new Map(Object.entries(edition.pinyin));

/** How place names are read that their characters alone would put in the wrong place of a sorted list. */
export const getMap = () => readings;
