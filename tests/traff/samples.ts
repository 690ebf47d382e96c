import type * as scenePhoto from "../../mobile/client/traff/scenePhoto";
import { past } from "../../server/cityTime";
import type { Samples } from "../openSample";

/** The serial of a violation that a camera of the sample city has recorded. */
export const serialOf = (daysAgo: number, time: string) => `9001${past(daysAgo, time).slice(2).replace(/\D/g, "")}`;

export const samples: Samples<typeof scenePhoto> = {
  SetupSurveilPhotoView: { photographed: serialOf(1, "08:42") },
};
