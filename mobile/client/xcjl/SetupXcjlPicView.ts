import * as MySession from "../core/MySession";
import { UserPlace, XcjlPlace } from "../core/places";
import { TakenPhotoView } from "../core/ui/TakenPhotoView";
import { accidentPhotos, openedPhoto } from "./accidentPhotos";

const findPhoto = () => accidentPhotos.get()?.[openedPhoto.get() ?? 0];

function insteadOfPhoto() {
  if (!MySession.user) return new UserPlace("SetupLoginView");
  return findPhoto() ? undefined : new XcjlPlace("SetupSczpMainView");
}

/** One photo of the accident, which can be deleted here to take it again. */
export class SetupXcjlPicView extends TakenPhotoView {
  override readonly instead = insteadOfPhoto();
  protected override readonly photo = findPhoto();

  protected override remove() {
    const photos = accidentPhotos.get();
    if (photos) accidentPhotos.put(photos.with(openedPhoto.get() ?? 0, undefined));
  }
}
