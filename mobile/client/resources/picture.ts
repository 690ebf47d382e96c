import type manifest from "./pictures.json";

/** A picture of the manifest, named by its path. */
export type PictureName = Extract<keyof typeof manifest, `images/${string}`>;

/** The picture's address. */
export const picture = (name: PictureName) => name.replace(/\.\w+$/, ".svg");
