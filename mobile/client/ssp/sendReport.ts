import * as phone from "../../../platform/phone/phone";
import { SspUploadDataRequest } from "../../shared/model/ssp/SspUploadDataRequest";
import type { FormAnswer } from "../../shared/postForm";
import * as MyFactoryImpl from "../core/MyFactoryImpl";
import * as MySession from "../core/MySession";
import * as NativeBridge from "../core/NativeBridge";
import { CameraPlace } from "../core/places";
import { isSameForm, sendPhotos } from "../core/sendPhotos";
import * as MessageDialog from "../core/ui/MessageDialog";
import { type ParkingReport, startedReport, viewedPhoto } from "./parkingReport";

/** What the server says of a report that it doesn't take. */
const refusals: Record<number, string> = {
  [-700]: "您拍摄的车辆今天已经被举报过，请避免重复举报。",
  304: "提交失败，请重试。",
};

export const thanks = ["举报成功,交警将对照片进行审核。", "感谢您对维护市内交通付出的努力!"] as const;

/** Where the user still has the sent report before him. */
const ownScreens = ["SetupPwtView", "SetupPicturesView", "SetupChooseLkldView", "SetupSampleView"];

export function sendReport(report: ParkingReport) {
  const form = toForm(report);
  const onAccepted = ({ status }: FormAnswer) => {
    const refusal = refusals[status ?? 0];
    if (refusal) return MessageDialog.alert(refusal);
    MySession.expectNews();
    // He may have corrected it meanwhile, or begun the next one
    const started = startedReport.get();
    const isSame = started !== undefined && isSameForm(toForm(started), form);
    if (isSame) {
      startedReport.take();
      viewedPhoto.take();
    }
    if (isSame && ownScreens.includes(MyFactoryImpl.currentPlace()?.view ?? ""))
      MyFactoryImpl.goTo(new CameraPlace("SetupSspSubmitSuccessView"));
    else MessageDialog.alert(thanks.join(""));
  };
  sendPhotos(SspUploadDataRequest.path, form, "正在提交...", onAccepted, () => MessageDialog.alert("提交失败"));
}

function toForm({ photos, position, road, plate, kind }: ParkingReport) {
  const [first, second, third] = photos;
  const times = photos.map((photo) => photo?.time ?? "");
  const { userId, phoneNo } = MySession.user ?? {};
  return Object.assign(new SspUploadDataRequest(), {
    hphm: plate,
    hpzl: kind,
    road: road?.name,
    roadid: road?.id,
    baidulongitude: position?.longitude,
    baidulatitude: position?.latitude,
    pic: first?.jpeg,
    pic2: second?.jpeg,
    pic3: third?.jpeg,
    time1: times[0],
    time2: times[1],
    time3: times[2],
    accuracy: position?.accuracy,
    policecode: String(userId),
    starttime: times.toSorted()[0],
    deviceid: deviceName(),
    usernum: phoneNo,
    roadcode: road?.code,
    cityvalue: MySession.getCurrentCityCode(),
  });
}

function deviceName() {
  if (!NativeBridge.isProductPhone()) return "测试设备XXXX";
  return (phone.device()?.platform !== "browser" && NativeBridge.getSDKDevice()) || "未知设备";
}
