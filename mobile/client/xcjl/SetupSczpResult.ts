import { html } from "lit-html";
import { XcjlPlace } from "../core/places";
import { PhoneView } from "../core/ui/PhoneView";
import { resultPanel } from "../core/ui/resultPanel";
import { sentPhotos } from "./accidentPhotos";

/** The traffic police have the photos of an accident. */
export class SetupSczpResult extends PhoneView {
  override readonly instead = sentPhotos.take() ? undefined : new XcjlPlace("SetupSczpMainView");

  protected override getTitle() {
    return "上传证据";
  }

  protected override content() {
    return html`<div class="ui-scroll ui-pad">${resultPanel("done", "上传证据成功", "")}</div>`;
  }
}
