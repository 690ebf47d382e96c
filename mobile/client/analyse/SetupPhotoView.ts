import { ScenePhotoPage } from "../traff/ScenePhotoPage";
import { photographedPast } from "./history";

/** What a camera has seen of a past violation. */
export class SetupPhotoView extends ScenePhotoPage {
  protected override readonly serial = photographedPast.take()?.trim();
}
