import "../resources/kit/photos.css";
import "./scenePhoto.css";
import { html, nothing } from "lit-html";
import * as MobileConstants from "../core/MobileConstants";
import * as MyPhoneHandlerManager from "../core/MyPhoneHandlerManager";
import * as MessageDialog from "../core/ui/MessageDialog";
import { PhoneView } from "../core/ui/PhoneView";
import { networkFailurePanel } from "../core/ui/placeholders";
import * as SharePopPanel from "../core/ui/share/SharePopPanel";
import { zoomable } from "../core/ui/zoomable";
import { picture } from "../resources/picture";
import { scenePhotoAddress } from "./scenePhoto";

/** What a camera has seen of a violation: as large as the screen, after a double tap as large as it was taken. */
export abstract class ScenePhotoPage extends PhoneView {
  protected override readonly swipesBack = false;
  /** Of the violation. */
  protected abstract readonly serial: string | undefined;
  private state: "loading" | "shown" | "missing" | "offline" = "loading";
  /** Only a photo that is larger than the screen can be shared, while all of it shows. */
  private sharable = false;
  private closeLoading = () => {};

  protected override getTitle() {
    return "现场照片";
  }

  override onLoad() {
    super.onLoad();
    if (!this.serial) {
      this.goBack();
      return;
    }
    const frame = this.element.querySelector(".scenephoto") as HTMLElement;
    const zoomTo = () => this.findLargest(frame);
    zoomable(frame, {
      zoomTo,
      onZoom: (zoom) => {
        this.sharable = zoom === 1 && zoomTo() > 1;
        this.update();
      },
    });
    this.own(() => this.closeLoading());
    const askAgain = () => {
      if (this.state === "offline" || this.state === "missing") this.load();
    };
    this.own(MyPhoneHandlerManager.addOnlineHandler(askAgain));
    if (this.state === "loading") this.load();
  }

  private load() {
    this.state = "loading";
    this.update();
    MessageDialog.loading();
    this.closeLoading = MessageDialog.closerOfPresentBox();
  }

  protected override content() {
    if (!this.serial) return nothing;
    const isOffline = this.state === "offline";
    return html`
      <div class="scenephoto ui-photopage ui-viewer_photo" tabindex="0" role="group" aria-label="现场照片" ?hidden=${isOffline}>
        ${isOffline ? nothing : this.photo(this.serial)}
      </div>
      ${isOffline ? networkFailurePanel(() => this.load()) : nothing}
      ${this.sharable ? shareBar : nothing}`;
  }

  private photo(serial: string) {
    if (this.state === "missing")
      return html`<img src=${picture("images/traff/surveilphoto/nophoto.png")} width="177" height="41" alt="暂无现场照片" />`;
    const fail = (event: Event) => this.end(MyPhoneHandlerManager.isOnline ? "missing" : "offline", event);
    return html`
      <img class="ui-viewer_image" src=${scenePhotoAddress(serial)} alt="现场照片" draggable="false"
        @load=${(event: Event) => this.end("shown", event)} @error=${fail} />`;
  }

  private end(state: "shown" | "missing" | "offline", { currentTarget }: Event) {
    this.state = state;
    const frame = (currentTarget as HTMLElement).parentElement as HTMLElement;
    this.sharable = state === "shown" && this.findLargest(frame) > 1;
    this.closeLoading();
    this.update();
  }

  /** How much larger than the frame the photo was taken; 1 when it fits. */
  private findLargest(frame: HTMLElement) {
    const photo = frame.querySelector("img");
    // Of a drawing that stands in the page, some browsers tell the size that it has there
    const sizes = photo ? [photo, photo.cloneNode() as HTMLImageElement] : [];
    const ratios = sizes.flatMap(({ naturalWidth, naturalHeight }) => [
      naturalWidth / frame.clientWidth,
      naturalHeight / frame.clientHeight,
    ]);
    return Math.max(1, ...ratios);
  }
}

const share = () =>
  SharePopPanel.show({
    text: `我正在使用“${MobileConstants.orgName}”客户端，可以进行交通违法查询、电子警察处理、交通违法缴款、交管信息提醒服务等多项业务，赶快来跟我一起玩吧。${MobileConstants.shareLink}`,
    link: MobileConstants.shareLink,
  });

const shareBar = html`
  <div class="scenephoto_bar">
    <button type="button" class="scenephoto_share" aria-label="分享" @click=${share}>
      <img src=${picture("images/2.0/core/share.png")} alt="" />
    </button>
  </div>`;
