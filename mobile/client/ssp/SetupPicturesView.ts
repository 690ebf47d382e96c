import "../resources/kit/photos.css";
import { html } from "lit-html";
import { CameraPlace } from "../core/places";
import { askForPhotoDeletion } from "../core/ui/askForPhotoDeletion";
import { PhoneView } from "../core/ui/PhoneView";
import { zoomable } from "../core/ui/zoomable";
import { getReport, removePhoto, viewedPhoto } from "./parkingReport";

/** One photo of the report, which can be deleted here to take it again. */
export class SetupPicturesView extends PhoneView {
  protected override readonly swipesBack = false;
  private readonly photo = viewedPhoto.get();
  override readonly instead = this.photo ? undefined : new CameraPlace("SetupPwtView");

  protected override getTitle() {
    return "查看照片";
  }

  override init() {
    this.setRightTextButton("删除", () => askForPhotoDeletion(() => this.remove()));
  }

  override onLoad() {
    super.onLoad();
    zoomable(this.element.querySelector(".ui-viewer_photo") as HTMLElement, {});
  }

  protected override content() {
    return html`
      <div class="ui-photopage ui-viewer_photo" tabindex="0" role="group" aria-label="照片">
        <img class="ui-viewer_image" src="data:image/jpeg;base64,${this.photo?.jpeg}" alt="照片" draggable="false" />
      </div>`;
  }

  private remove() {
    const photo = viewedPhoto.take();
    if (photo) removePhoto(getReport(), photo);
    this.goBack();
  }
}
