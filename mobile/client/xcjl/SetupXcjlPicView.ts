import * as MySession from "../core/MySession";
import { UserPlace, XcjlPlace } from "../core/places";
import { TakenPhotoView } from "../core/ui/TakenPhotoView";
import { openedPhoto, startedAccident } from "./accidentPhotos";

const findPhoto = () => startedAccident.get()?.photos[openedPhoto.get() ?? 0];

function insteadOfPhoto() {
  if (!MySession.user) return new UserPlace("SetupLoginView");
  return findPhoto() ? undefined : new XcjlPlace("SetupSczpMainView");
}

/** One photo of the accident, which can be deleted here to take it again. */
export class SetupXcjlPicView extends TakenPhotoView {
  override readonly instead = insteadOfPhoto();
  protected override readonly photo = findPhoto();

  protected override remove() {
    const accident = startedAccident.get();
    if (accident) accident.photos = accident.photos.with(openedPhoto.get() ?? 0, undefined);
  }
}
