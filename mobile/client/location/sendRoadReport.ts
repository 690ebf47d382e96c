import { elapsed } from "../../../platform/elapsed";
import { UploadType } from "../../shared/_enum/UploadType";
import { MyEventPointInfo } from "../../shared/model/cb/MyEventPointInfo";
import { MyEventPointReleaseInfo } from "../../shared/model/cb/MyEventPointReleaseInfo";
import { UploadRequest } from "../../shared/model/UploadRequest";
import * as MapApi from "../core/MapApi";
import * as MobileConstants from "../core/MobileConstants";
import { firstSent, sendPhotos } from "../core/sendPhotos";
import * as DateUtil from "../core/util/DateUtil";
import * as MyLocationInfo from "./MyLocationInfo";
import { MyUploadList } from "./MyUploadList";
import { MyUploadSoundRecord } from "./MyUploadSoundRecord";
import { keepOwnReport, reporter } from "./ownReports";
import { showThanks } from "./UploadSuccessPanel";

interface RoadReport {
  kind: UploadType;
  point: MapApi.Point;
  /** Where the user drives. */
  direction?: string;
  /** The photo or the sound, in Base64. */
  content?: string | undefined;
  /** The file of the sound. */
  file?: string;
}

let lastNo = 0;

/** Reports of which nobody knows yet whether the server has them. */
let unanswered: { no: number; kind: UploadType; point: MapApi.Point; time: number }[] = [];

// So long after the first, and so near, the next report of its kind is the same
const PATIENCE = 600_000; // milliseconds
const NEAR = 100; // metres

/**
 * What tells a report from all others until it is accepted, however often and from how many panels it has to be sent. What
 * somebody says is always something new.
 */
function identify({ kind, point }: RoadReport) {
  const time = elapsed();
  unanswered = unanswered.filter((sent) => time - sent.time < PATIENCE);
  const isSame = (sent: RoadReport) => sent.kind === kind && MapApi.getDistance(sent.point, point) < NEAR;
  const known = kind === UploadType.语音 ? undefined : unanswered.find(isSame);
  if (known) return known;
  lastNo++;
  const report = { no: lastNo, kind, point, time };
  unanswered.push(report);
  return report;
}

/** Tells the server what happens on the road. An accepted report stays on the user's map for an hour. */
export function sendRoadReport(report: RoadReport, onAccepted: () => void, onFailure: () => void) {
  const { kind, direction = "", content = null } = report;
  const identity = identify(report);
  const { point } = identity;
  const form = Object.assign(new UploadRequest(), {
    type: kind.code,
    eventtime: firstSent(identity),
    eventcontent: direction,
    ...point,
    datasource: MobileConstants.orgName,
    picture: content,
  });
  const fillIn = async () => {
    const address = (await MapApi.getLocation(point))?.addressComponents;
    if (!address) throw new Error("No address for the report");
    const { province, city, district, street } = address;
    return Object.assign(form, { name: `${district}${street}`, province, city, district });
  };
  sendPhotos(
    UploadRequest.path,
    fillIn,
    "正在提交信息...",
    ({ exp }) => {
      unanswered = unanswered.filter((sent) => sent !== identity);
      onAccepted();
      showThanks(Number(exp));
      keep(form, report.file);
    },
    onFailure,
    identity.no,
  );
}

function keep({ type, lat, lng, name, city, district, eventcontent, picture }: UploadRequest, file?: string) {
  const now = new Date();
  const times = { startTime: now, endTime: now, lastModified: now };
  MyLocationInfo.addRouteEvent(MyEventPointInfo.of({ type, lat, lng, lastModified: now }));
  const report = MyEventPointReleaseInfo.of({
    type,
    lat,
    lng,
    ...times,
    eventContent: eventcontent,
    name: DateUtil.format("yyyy-MM-dd HH:mm", now),
    userId: reporter(),
  });
  if (type === UploadType.语音.code) keepOwnReport(MyUploadSoundRecord, Object.assign(report, { picture: file }));
  else keepOwnReport(MyUploadList, Object.assign(report, { city, district, eventName: name, picture }));
}
