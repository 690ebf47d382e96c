import { ScenePhotoPage } from "./ScenePhotoPage";
import { photographed } from "./scenePhoto";

/** What a camera has seen of an open violation. */
export class SetupSurveilPhotoView extends ScenePhotoPage {
  protected override readonly serial = photographed.take()?.trim();
}
