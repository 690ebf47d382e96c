import "../resources/kit/list.css";
import "../resources/kit/pay.css";
import "./hljs.css";
import { html } from "lit-html";
import { PhoneView } from "../core/ui/PhoneView";
import { picture } from "../resources/picture";

/** How the photos of the owner's papers should look. */
export class SetupHljsSampleView extends PhoneView {
  protected override getTitle() {
    return "拍摄样张";
  }

  override init() {
    this.backButton.text = "登记资料";
  }

  protected override content() {
    return html`
      <div class="ui-scroll ui-pad">
        ${sample("行驶证正副页照片", picture("images/hljs/xszyz.png"))}
        ${sample("驾驶证正副页照片", picture("images/hljs/jszyz.png"))}
      </div>`;
  }
}

const sample = (title: string, address: string) => html`
  <figure class="ui-card mirror_sample">
    <figcaption class="ui-cardtitle">${title}</figcaption>
    <img class="mirror_picture" src=${address} width="366" height="200" alt="" />
  </figure>`;
