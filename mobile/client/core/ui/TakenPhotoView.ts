import "../../resources/kit/photos.css";
import { html } from "lit-html";
import { askForPhotoDeletion } from "./askForPhotoDeletion";
import { PhoneView } from "./PhoneView";
import { zoomable } from "./zoomable";

/** One photo of a form, to be looked at closely, and deleted if it has failed. */
export abstract class TakenPhotoView extends PhoneView {
  protected override readonly swipesBack = false;
  /** In Base64. */
  protected abstract readonly photo: string | undefined;

  protected override getTitle() {
    return "照片详情";
  }

  override init() {
    const remove = () => {
      this.remove();
      this.goBack();
    };
    this.setRightTextButton("删除", () => askForPhotoDeletion(remove));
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

  /** Takes the photo out of the form. */
  protected abstract remove(): void;
}
