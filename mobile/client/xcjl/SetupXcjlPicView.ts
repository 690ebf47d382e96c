import "../resources/kit/photos.css";
import { html } from "lit-html";
import * as MySession from "../core/MySession";
import { UserPlace, XcjlPlace } from "../core/places";
import { askForPhotoDeletion } from "../core/ui/askForPhotoDeletion";
import { PhoneView } from "../core/ui/PhoneView";
import { zoomable } from "../core/ui/zoomable";
import { accidentPhotos, openedPhoto } from "./accidentPhotos";

const findPhoto = () => accidentPhotos.get()?.[openedPhoto.get() ?? 0];

function insteadOfPhoto() {
  if (!MySession.user) return new UserPlace("SetupLoginView");
  return findPhoto() ? undefined : new XcjlPlace("SetupSczpMainView");
}

/** One photo of the accident, which can be deleted here to take it again. */
export class SetupXcjlPicView extends PhoneView {
  override readonly instead = insteadOfPhoto();
  protected override readonly swipesBack = false;
  private readonly photo = findPhoto();

  protected override getTitle() {
    return "照片详情";
  }

  override init() {
    this.setRightTextButton("删除", () => askForPhotoDeletion(() => this.delete()));
  }

  override onLoad() {
    super.onLoad();
    zoomable(this.element.querySelector(".ui-viewer_photo") as HTMLElement, {});
  }

  protected override content() {
    return html`
      <div class="ui-photopage ui-viewer_photo" tabindex="0" role="group" aria-label="照片">
        <img class="ui-viewer_image" src="data:image/jpeg;base64,${this.photo}" alt="照片" draggable="false" />
      </div>`;
  }

  private delete() {
    const photos = accidentPhotos.get();
    if (photos) accidentPhotos.put(photos.with(openedPhoto.get() ?? 0, undefined));
    this.goBack();
  }
}
