import type * as accidentPhotos from "../../mobile/client/xcjl/accidentPhotos";
import { MiravEventPoint } from "../../mobile/client/xcjl/MiravEventPointInfo";
import type * as snapshots from "../../mobile/client/xcjl/snapshots";
import type { Samples } from "../openSample";

const picture = "R0lGODlhAQABAIAAAFt/nP///yH5BAAAAAAALAAAAAABAAEAAAICRAEAOw==";

export const samples: Samples<typeof accidentPhotos & typeof snapshots> = {
  SetupMiravSspPictureView: {
    shownSnapshot: MiravEventPoint.of({ id: "1", type: 3, smallPic: picture, eventtime: new Date(), direction: 90 }),
  },
  SetupSczpResult: { sentPhotos: true },
  SetupXcjlPicView: { startedAccident: { photos: [picture, undefined, undefined] }, openedPhoto: 0 },
};
