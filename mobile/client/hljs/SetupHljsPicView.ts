import "./hljs.css";
import { html } from "lit-html";
import * as MySession from "../core/MySession";
import { HljsPlace, UserPlace } from "../core/places";
import { askForPhotoDeletion } from "../core/ui/askForPhotoDeletion";
import { PhoneView } from "../core/ui/PhoneView";
import { certificates, openedCertificate } from "./certificates";

const findPhoto = () => certificates.get()?.[openedCertificate.get() ?? 0];

function insteadOfPhoto() {
  if (!MySession.user) return new UserPlace("SetupLoginView");
  return findPhoto() ? undefined : new HljsPlace("SetupHljsTakePicView");
}

/** One photo of the owner's papers, to be deleted if it has failed. */
export class SetupHljsPicView extends PhoneView {
  override readonly instead = insteadOfPhoto();
  private readonly photo = findPhoto();

  protected override getTitle() {
    return "照片详情";
  }

  override init() {
    this.backButton.text = "登记资料";
    this.setRightTextButton("删除", () => askForPhotoDeletion(() => this.delete()));
  }

  protected override content() {
    return html`
      <div class="ui-scroll">
        <img class="mirror_picture" src="data:image/jpeg;base64,${this.photo}" alt="证件照片" />
      </div>`;
  }

  private delete() {
    const [vehicle, driver] = certificates.get() ?? [];
    certificates.put(openedCertificate.get() === 1 ? [vehicle, undefined] : [undefined, driver]);
    this.goBack();
  }
}
