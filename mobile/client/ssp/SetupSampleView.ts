import "../resources/kit/list.css";
import "../resources/kit/photos.css";
import { html } from "lit-html";
import { PhoneView } from "../core/ui/PhoneView";
import { picture } from "../resources/picture";
import { photoNames } from "./parkingReport";

const samples = ["images/pwt/front.png", "images/pwt/near.png", "images/pwt/back.png"] as const;

/** How the three photos are to be taken. */
export class SetupSampleView extends PhoneView {
  protected override getTitle() {
    return "拍摄样张";
  }

  protected override content() {
    return html`
      <div class="ui-scroll ui-pad ui-stack" tabindex="0">
        <p>您拍摄的照片可能被采纳为违停的证据,请严格按以下示例图片拍摄,并保证车牌号码清晰可辨。</p>
        ${photoNames.map(
          (name, i) => html`
            <figure class="ui-card ui-sample">
              <img src=${picture(samples[i] ?? samples[0])} width="640" height="480" alt="" />
              <figcaption>${name}</figcaption>
            </figure>`,
        )}
      </div>`;
  }
}
