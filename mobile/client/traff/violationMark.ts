import { picture } from "../resources/picture";

/** The mark on a map where something was done wrong; its lower right corner is the place. */
export const violationMark = { url: picture("images/marker/wf.png"), size: [33, 35], anchor: [33, 35] } as const;
