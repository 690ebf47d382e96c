import * as MySession from "../core/MySession";
import { HljsPlace, UserPlace } from "../core/places";
import { TakenPhotoView } from "../core/ui/TakenPhotoView";
import { certificates, openedCertificate } from "./certificates";

const findPhoto = () => certificates.get()?.[openedCertificate.get() ?? 0];

function insteadOfPhoto() {
  if (!MySession.user) return new UserPlace("SetupLoginView");
  return findPhoto() ? undefined : new HljsPlace("SetupHljsTakePicView");
}

/** One photo of the owner's papers, to be deleted if it has failed. */
export class SetupHljsPicView extends TakenPhotoView {
  override readonly instead = insteadOfPhoto();
  protected override readonly photo = findPhoto();

  override init() {
    super.init();
    this.backButton.text = "登记资料";
  }

  protected override remove() {
    const [vehicle, driver] = certificates.get() ?? [];
    certificates.put(openedCertificate.get() === 1 ? [vehicle, undefined] : [undefined, driver]);
  }
}
