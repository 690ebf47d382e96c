import "../resources/kit/list.css";
import "../resources/kit/photos.css";
import "./accident.css";
import { html } from "lit-html";
import { PhoneView } from "../core/ui/PhoneView";
import { picture } from "../resources/picture";
import { accidentViews } from "./accidentPhotos";

const samples = [
  "images/xcjl/accident-front.png",
  "images/xcjl/accident-back.png",
  "images/xcjl/accident-near.png",
] as const;

/** How to photograph an accident. */
export class SetupSczpShowCase extends PhoneView {
  protected override getTitle() {
    return "拍摄样张";
  }

  override init() {
    this.backButton.text = "上传照片";
  }

  protected override content() {
    return html`
      <div class="ui-scroll ui-pad ui-stack" tabindex="0">
        <ol class="ui-card accident_steps">
          <li>在确保安全的情况下对事故现场进行拍照取证</li>
          <li>拍照时注意双方车轮是否压线以及线是实线还是虚线</li>
        </ol>
        ${samples.map(
          (sample, place) => html`
            <figure class="ui-card ui-sample">
              <img src=${picture(sample)} width="640" height="480" alt="" />
              <figcaption>${accidentViews[place]}现场</figcaption>
            </figure>`,
        )}
      </div>`;
  }
}
