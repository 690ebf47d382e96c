import type manifest from "./pictures.json";

/** A picture of the manifest, named by its path. */
export type PictureName = Extract<keyof typeof manifest, `images/${string}`>;

/** What the files hold, once it is here. */
let contents: { readonly [address: string]: string } = {};

/** Fetches all pictures at once: from then on no screen waits for one, or lacks it when the network has gone. */
export async function keepPictures() {
  contents = (await import("pictures/files")).default;
}

/** Where the picture's file lies. */
export const pictureFile = (name: PictureName) => name.replace(/\.\w+$/, ".svg");

/** What an image shows as its source. */
export const picture = (name: PictureName) => contents[pictureFile(name)] ?? pictureFile(name);
