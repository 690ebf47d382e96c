import { CameraPlace } from "../core/places";
import { TakenPhotoView } from "../core/ui/TakenPhotoView";
import { getReport, removePhoto, viewedPhoto } from "./parkingReport";

/** One photo of the report, which can be deleted here to take it again. */
export class SetupPicturesView extends TakenPhotoView {
  protected override readonly photo = viewedPhoto.get()?.jpeg;
  override readonly instead = this.photo ? undefined : new CameraPlace("SetupPwtView");

  protected override getTitle() {
    return "查看照片";
  }

  protected override remove() {
    const photo = viewedPhoto.take();
    if (photo) removePhoto(getReport(), photo);
  }
}
