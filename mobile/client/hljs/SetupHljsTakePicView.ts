import "../resources/kit/list.css";
import "./hljs.css";
import { html } from "lit-html";
import { HljsImgData } from "../../shared/model/HljsImgData";
import * as MySession from "../core/MySession";
import { HljsPlace, UserPlace } from "../core/places";
import { sendPhotos } from "../core/sendPhotos";
import { choosePhoto } from "../core/ui/choosePhoto";
import * as MessageDialog from "../core/ui/MessageDialog";
import { PhoneView } from "../core/ui/PhoneView";
import { photoRow } from "../core/ui/photoRow";
import { picture } from "../resources/picture";
import { type Certificates, certificates, openedCertificate } from "./certificates";
import { orderSteps } from "./order";

const titles = ["行驶证正副页", "驾驶证正副页"] as const;
const photoWish = { as: "base64", width: 1280, height: 960, quality: 70, countedAs: "个人信息" } as const;

/** The owner's papers as photos, which prove who he is when a minor accident is settled. */
export class SetupHljsTakePicView extends PhoneView {
  override readonly instead = MySession.user ? undefined : new UserPlace("SetupLoginView");
  protected override readonly next = ["SetupHljsPicView", "SetupHljsSampleView"] as const;

  private get photos(): Certificates {
    return certificates.get() ?? [undefined, undefined];
  }

  protected override getTitle() {
    return "登记资料";
  }

  override init() {
    this.backButton.text = "登记资料";
  }

  protected override content() {
    return html`
      <div class="ui-scroll ui-pad vertical">
        <p class="register_tip">证件照片(在事故报案的快速处理中,将被提供给交警,用作远程定责的附加证据):</p>
        <div class="ui-group">${([0, 1] as const).map((slot) => photoRow(`${titles[slot]}照片`, this.photos[slot], () => this.open(slot)))}</div>
        <button type="button" class="ui-link horizontal align_c mirror_search"
          @click=${() => this.goTo(new HljsPlace("SetupHljsSampleView"))}>
          拍照样张<img src=${picture("images/core/help.png")} width="22" height="22" alt="" />
        </button>
        <button type="button" class="ui-button" @click=${() => this.send()}>上传</button>
        ${orderSteps(2)}
      </div>`;
  }

  private open(slot: 0 | 1) {
    if (this.photos[slot]) {
      openedCertificate.put(slot);
      this.goTo(new HljsPlace("SetupHljsPicView"));
      return;
    }
    choosePhoto(photoWish, (photo) => {
      const [vehicle, driver] = this.photos;
      certificates.put(slot === 0 ? [photo, driver] : [vehicle, photo]);
      this.update();
    });
  }

  private send() {
    const { photos } = this;
    const [Img1, Img2] = photos;
    if (!Img1 || !Img2) return MessageDialog.alert(`请拍摄${titles[Img1 ? 1 : 0]}照片`);
    if (!this.checkOnline()) return;
    const form = Object.assign(new HljsImgData(), { UserId: String(MySession.getUserId()), Img1, Img2 });
    sendPhotos(
      HljsImgData.path,
      form,
      "图片上传中，请稍后...",
      // Who has replaced one meanwhile still has to send that
      () => photos === this.photos && this.goTo(new HljsPlace("SetupActiveCodeView")),
      (answer) => MessageDialog.alert(answer?.code === "0001" ? "参数缺失" : "提交失败"),
    );
  }
}
