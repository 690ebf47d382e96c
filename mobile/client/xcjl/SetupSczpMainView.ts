import "../resources/kit/form.css";
import "../resources/kit/list.css";
import "./accident.css";
import { html } from "lit-html";
import { XcjlUploadRequest } from "../../shared/model/XcjlUploadRequest";
import { vehicleStep } from "../core/loginGate";
import * as MyFactoryImpl from "../core/MyFactoryImpl";
import * as MySession from "../core/MySession";
import { XcjlPlace } from "../core/places";
import { firstSent, sendPhotos } from "../core/sendPhotos";
import * as UsageStats from "../core/UsageStats";
import { choosePhoto } from "../core/ui/choosePhoto";
import * as MessageDialog from "../core/ui/MessageDialog";
import { PhoneView } from "../core/ui/PhoneView";
import { photoRow } from "../core/ui/photoRow";
import { type Accident, accidentViews, openedPhoto, sentPhotos, startedAccident } from "./accidentPhotos";

const photoWish = {
  as: "base64",
  width: 1280,
  height: 960,
  quality: 25,
  libraryLabel: "从相册选择",
  countedAs: "个人信息",
} as const;

/** The server's word for who has never bought a mirror. */
const noMirror = -2;

/** Where the user still has the photos before him. */
const ownScreens = ["SetupSczpMainView", "SetupXcjlPicView", "SetupSczpShowCase"];

/** Three photos of an accident for the traffic police, before the cars are moved. */
export class SetupSczpMainView extends PhoneView {
  override readonly instead = MySession.user?.currentVehicle ? undefined : vehicleStep(MySession.user);
  protected override readonly next = ["SetupXcjlPicView", "SetupSczpShowCase", "SetupSczpResult"] as const;

  private get accident(): Accident {
    return startedAccident.get() ?? { photos: accidentViews.map(() => undefined) };
  }

  protected override getTitle() {
    return "上传证据";
  }

  override init() {
    this.backButton.text = "行车记录";
    this.addBackHandler(() => this.goBack());
  }

  /** Who leaves the form is done with its photos. */
  override goBack() {
    startedAccident.take();
    return super.goBack();
  }

  protected override content() {
    const { photos } = this.accident;
    const isComplete = photos.every((photo) => photo);
    return html`
      <div class="ui-scroll ui-pad vertical">
        <div class="ui-group">
          <div class="ui-row">
            <span class="boxflex1">车牌号码</span>
            <span>${MySession.user?.currentVehicle?.hphm}</span>
          </div>
        </div>
        <div class="accident_head">
          <h2 class="register_tip">事故现场照片</h2>
          <button type="button" class="ui-link ui-touch" @click=${() => this.goTo(new XcjlPlace("SetupSczpShowCase"))}>拍摄样张</button>
        </div>
        <div class="ui-group">${accidentViews.map((view, place) => photoRow(`${view}照片`, photos[place], () => this.open(place)))}</div>
        <button type="button" class="MButton_Active_circle" ?disabled=${!isComplete} @click=${() => this.send()}>上传</button>
      </div>`;
  }

  private open(place: number) {
    if (this.accident.photos[place]) {
      openedPhoto.put(place);
      this.goTo(new XcjlPlace("SetupXcjlPicView"));
      return;
    }
    choosePhoto(photoWish, (photo) => {
      const { accident } = this;
      accident.photos = accident.photos.with(place, photo);
      startedAccident.put(accident);
      this.update();
    });
  }

  private send() {
    UsageStats.trackEvent("行车记录", "点击", "行车记录-上传证据-上传");
    const { accident } = this;
    const { photos } = accident;
    if (!this.checkOnline() || !photos.every((photo) => photo)) return;
    // Who has left the form meanwhile finds them there again
    const keep = () => startedAccident.get() ?? startedAccident.put(accident);
    const refuse = (message: string) => {
      keep();
      MessageDialog.alert(message);
    };
    sendPhotos(
      XcjlUploadRequest.path,
      toForm(accident),
      "图片上传中，请稍后......",
      ({ status = 0 }) => {
        if (status === noMirror) refuse("您未购买Miravin后视镜功能");
        else if (status < 0) keep();
        else showSuccess(photos);
      },
      () => refuse("网络不给力，请检查您的网络"),
    );
  }
}

function toForm(accident: Accident) {
  const [pic1, pic2, pic3] = accident.photos;
  const { phoneNo, currentVehicle } = MySession.user ?? {};
  return Object.assign(new XcjlUploadRequest(), {
    carNo: currentVehicle?.hphm,
    carType: currentVehicle?.hpzl,
    phoneNo,
    uploadTime: firstSent(accident),
    pic1,
    pic2,
    pic3,
  });
}

function showSuccess(photos: Accident["photos"]) {
  // He may have replaced one meanwhile, or be at the next accident
  const isSame = startedAccident.get()?.photos === photos;
  if (isSame) startedAccident.take();
  if (isSame && ownScreens.includes(MyFactoryImpl.currentPlace()?.view ?? "")) {
    sentPhotos.put(true);
    MyFactoryImpl.goTo(new XcjlPlace("SetupSczpResult"));
  } else MessageDialog.alert("上传证据成功");
}
