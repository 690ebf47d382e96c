// What can wait until the first picture stands there.
import * as LocalRecordStore from "./core/LocalRecordStore";
import * as missingPictures from "./core/missingPictures";
import { loadDialogStyles } from "./core/ui/dialogStyles";
import { loadFailurePanel } from "./core/ui/fetchFor";
import { unsentKey } from "./location/unsentKey";
import { keepPictures } from "./resources/picture";
import { dropSnapshots } from "./xcjl/dropSnapshots";

/** What tells of a missing network must be there before that goes. */
export function prepare() {
  missingPictures.watch();
  LocalRecordStore.makeRoomWith(dropSnapshots);
  return Promise.all([loadFailurePanel(), loadDialogStyles(), keepPictures()]);
}

/** Offers a newer version of the app, and sends the recorded drives that its last run could not send. */
export const catchUp = () =>
  Promise.all([
    import("./core/MyVersionUpdate").then(({ checkVersion }) => checkVersion(false)),
    unsentKey in localStorage && import("./location/routeRecording"),
  ]);
