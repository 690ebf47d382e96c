import "./avatar.css";
import { html } from "lit-html";
import { bindToScreen } from "../../../sdk/screenBound";
import { MyAsyncCallback } from "../core/MyAsyncCallback";
import * as MyRPC from "../core/MyRPC";
import * as MySession from "../core/MySession";
import { UserPlace } from "../core/places";
import { takePhoto } from "../core/ui/choosePhoto";
import * as MessageDialog from "../core/ui/MessageDialog";
import { PhoneView } from "../core/ui/PhoneView";
import * as Toast from "../core/ui/Toast";
import { avatarPhoto, avatarWish } from "./account";
import { center, move, side, zoom } from "./avatarCrop";

const settings = new UserPlace("SetupUserSettingView");

/** Lets the user push and enlarge a photo under a round frame, and makes his picture of what lies in it. */
export class SetupUserPicView extends PhoneView {
  protected override readonly showHeader = false;
  protected override readonly swipesBack = false;
  private readonly from = avatarPhoto.get()?.from ?? "library";
  override readonly instead = avatarPhoto.get() ? undefined : settings;

  private readonly photo = new Image();
  /** None before the photo has loaded. */
  private position: ReturnType<typeof center> | undefined;
  /** Where each finger was last. */
  private readonly fingers = new Map<number, PointerEvent>();

  protected override getTitle() {
    return "查看照片";
  }

  override init() {
    this.leadBackTo(settings);
    this.photo.className = "userPic_photo";
    this.photo.alt = this.getTitle();
    this.photo.onload = () => {
      const { clientWidth: width, clientHeight: height } = this.element;
      this.place(center(this.size, { width, height }));
    };
    this.photo.onerror = bindToScreen(() => {
      this.goTo(settings);
      Toast.show("获取图片失败,请重试", 3000);
    });
    this.load();
  }

  protected override content() {
    const [again, use] = this.from === "camera" ? ["重拍", "使用照片"] : ["取消", "选取"];
    const lift = () => this.fingers.clear();
    return html`
      <div class="SetupUserPicView">
        <div class="userPic_touch" @pointerdown=${this.onTouch} @pointermove=${this.onMove}
          @pointerup=${lift} @pointercancel=${lift}>
          ${this.photo}
          <div class="userPic_frame"></div>
        </div>
        <div class="userPic_bar">
          <button type="button" @click=${() => this.chooseAgain()}>${again}</button>
          <button type="button" ?disabled=${!this.position} @click=${() => this.send()}>${use}</button>
        </div>
      </div>`;
  }

  private load() {
    this.position = undefined;
    this.photo.hidden = true;
    this.photo.src = avatarPhoto.get()?.address ?? "";
  }

  private get size() {
    return { width: this.photo.naturalWidth, height: this.photo.naturalHeight };
  }

  private place(position: ReturnType<typeof center>) {
    this.position = position;
    this.photo.hidden = false;
    this.photo.style.width = `${this.size.width * position.scale}px`;
    this.photo.style.translate = `${position.x}px ${position.y}px`;
    this.update();
  }

  private readonly onTouch = (event: PointerEvent) => {
    (event.currentTarget as HTMLElement).setPointerCapture(event.pointerId);
    this.fingers.set(event.pointerId, event);
  };

  private readonly onMove = (event: PointerEvent) => {
    const before = this.fingers.get(event.pointerId);
    if (!before || !this.position) return;
    const other = [...this.fingers.values()].find(({ pointerId }) => pointerId !== event.pointerId);
    this.fingers.set(event.pointerId, event);
    if (other) {
      const distance = ({ clientX, clientY }: PointerEvent) =>
        Math.hypot(clientX - other.clientX, clientY - other.clientY);
      this.place(zoom(this.size, this.position, 0.005 * (distance(event) - distance(before))));
    } else {
      this.place(move(this.size, this.position, event.clientX - before.clientX, event.clientY - before.clientY));
    }
  };

  private chooseAgain() {
    takePhoto(this.from, { ...avatarWish, onFailure: () => this.goTo(settings) }, (address) => {
      avatarPhoto.put({ address, from: this.from });
      this.load();
    });
  }

  private send() {
    MessageDialog.progress("头像修改中");
    const fail = () => Toast.show("修改头像失败,请重试", 3000);
    const answer = new MyAsyncCallback((headPic: string | null) => {
      if (!headPic) return fail();
      MySession.changeUser({ headPic });
      avatarPhoto.take();
      Toast.show("修改头像成功", 3000);
      this.goTo(settings);
    }, fail);
    MyRPC.getUserRemoteService().modifyUserPic(String(MySession.getUserId()), this.cut(), answer);
  }

  /** What lies in the frame, as the Base64 text of a PNG. */
  private cut() {
    const { x, y, scale } = this.position ?? center(this.size, this.size);
    const canvas = document.createElement("canvas");
    canvas.width = side;
    canvas.height = side;
    const pen = canvas.getContext("2d") as CanvasRenderingContext2D;
    pen.imageSmoothingQuality = "high";
    pen.drawImage(this.photo, x, y, this.size.width * scale, this.size.height * scale);
    return canvas.toDataURL().replace(/.*,/, "");
  }
}
