// The report that the user is working on. It outlives its screen until it was sent, or until the app ends.
import { elapsed } from "../../../platform/elapsed";
import { SimpleEvent } from "../../../sdk/SimpleEvent";
import { Hpzl } from "../../shared/_enum/Hpzl";
import type { BaiduPosition } from "../core/BaiduGeolocation";
import { exactPosition } from "../core/exactPosition";
import { defaultPlatePrefix } from "../core/MobileConstants";
import { slot } from "../core/MyFactoryImpl";
import * as MyRPC from "../core/MyRPC";
import * as MySession from "../core/MySession";
import * as MessageDialog from "../core/ui/MessageDialog";
import { parseDateTime } from "../core/util/DateUtil";

/** What the three photos show. */
export const photoNames = ["车前全景", "车前近景", "车后全景"] as const;

/** So far apart the photos of one report may be, in ms. */
const span = 5 * 60 * 1000;

/** So long after the last one the user is still at the car, in ms. */
const stay = 60 * 1000;

const WALKING = 3; // metres a second

export interface Photo {
  /** Base64. */
  jpeg: string;
  /** When it was taken, by the server's clock: still on its way without it, null when the server didn't say. */
  time?: string | null;
}

export interface ParkingReport {
  photos: readonly (Photo | undefined)[];
  /** When the last one was taken, by `elapsed`; forgotten once the user drives off. */
  photographed?: number | undefined;
  /** Where they were taken. */
  position?: Pick<BaiduPosition, "latitude" | "longitude" | "accuracy"> | undefined;
  road?: { id: string; code: string; name: string };
  plate: string;
  /** An `Hpzl` code. */
  kind: string;
}

/** It belongs to who has begun it. */
export const startedReport = slot<ParkingReport>("startedReport");

/** The photo that the viewer shows. */
export const viewedPhoto = slot<Photo>("viewedPhoto");

/** A photo has come or gone, or got its time. */
export const photoChange = new SimpleEvent();

export function getReport() {
  const started = startedReport.get();
  if (started) return started;
  const report: ParkingReport = {
    photos: photoNames.map(() => undefined),
    plate: defaultPlatePrefix,
    kind: Hpzl.小型汽车.code,
  };
  // A guest's would take the place of his own, which he finds again when he logs in
  if (MySession.user) startedReport.put(report);
  return report;
}

/**
 * Whether it still counts where the user is. The position of the last photo stays, as he may fill in the rest at home; if there
 * was none, the phone may find one while he stands there.
 */
export const followsUser = ({ photos, position, photographed = Number.NEGATIVE_INFINITY }: ParkingReport) =>
  photos.includes(undefined) || (!position && elapsed() - photographed <= stay);

/** Nobody knows where the photos were taken. Where the user is by now says nothing about them: he takes them again. */
export const lacksPlace = (report: ParkingReport) => !report.position && !followsUser(report);

/** Takes where the user is now for where the car stands, as long as that counts. */
export function notePlace(report: ParkingReport) {
  if (!followsUser(report)) return;
  const here = exactPosition();
  // Who drives off has left the car that he has photographed, also when he stops at the next lights
  const isLeaving = !report.photos.includes(undefined) && (here?.speed ?? 0) > WALKING;
  if (isLeaving) report.photographed = undefined;
  else report.position = here;
}

function setPhotos(report: ParkingReport, photos: ParkingReport["photos"]) {
  report.photos = photos;
  photoChange.fire();
}

export const removePhoto = (report: ParkingReport, removed: Photo) =>
  setPhotos(
    report,
    report.photos.map((photo) => (photo === removed ? undefined : photo)),
  );

/** Adds one of the three photos and asks the server for its time. Those that are too old by then go. */
export function addPhoto(report: ParkingReport, index: number, jpeg: string) {
  const photo: Photo = { jpeg };
  const isGone = () => !report.photos.includes(photo);
  // The photo gets its time also after a logout, when its user will come back to it. But nobody else hears of that
  const session = MySession.sessionNo;
  const tell = (text: string) => session === MySession.sessionNo && MessageDialog.alert(text);
  notePlace(report);
  report.photographed = elapsed();
  setPhotos(report, report.photos.with(index, photo));
  const onTime = (time: string | null) => {
    if (!time) return onFailure();
    if (isGone()) return;
    photo.time = time;
    const expired = findExpired(report.photos, time);
    setPhotos(
      report,
      report.photos.map((each, i) => (expired.includes(i) ? undefined : each)),
    );
    const names = expired.map((i) => ` ${photoNames[i]} `).join("");
    if (names) tell(`您拍摄的${names}已过期，请重新拍摄`);
  };
  const onFailure = () => {
    if (isGone()) return;
    photo.time = null;
    photoChange.fire();
    tell("本次举报失效，原因是获取服务器时间失败，请检查网络设置。");
  };
  MyRPC.getUserRemoteService().getCurrentTime({ onSuccess: onTime, onFailure });
}

/** The indexes of the photos that were taken too long before this time. */
export const findExpired = (photos: ParkingReport["photos"], time: string) =>
  photos.flatMap((photo, i) => (photo?.time && +parseDateTime(time) - +parseDateTime(photo.time) > span ? i : []));
