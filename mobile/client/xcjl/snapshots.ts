// The mirror's snapshots as the phone holds them, and the way to those that it doesn't hold yet.
import { SimpleEvent } from "../../../sdk/SimpleEvent";
import type { MiravEventType } from "../../shared/_enum/MiravEventType";
import { MiravAppRequestData } from "../../shared/model/miravssp/MiravAppRequestData";
import type { SspImage } from "../../shared/model/miravssp/SspImage";
import * as LocalRecordStore from "../core/LocalRecordStore";
import { slot } from "../core/MyFactoryImpl";
import * as MyRPC from "../core/MyRPC";
import * as MySession from "../core/MySession";
import type { AsyncCallback } from "../core/rpc/RemoteServiceStub";
import type { LeftList } from "../core/ui/PagedList";
import * as DateUtil from "../core/util/DateUtil";
import { MiravEventPoint, MiravEventPointInfo } from "./MiravEventPointInfo";

/** The type whose snapshots are shown. */
export const shownType = slot<MiravEventType>("shownType");

/** Their list as the user left it to look at one of them, perhaps before the newest had come. */
export const leftSnapshots = slot<LeftList<MiravEventPoint> & { isBehind: boolean }>("leftSnapshots");

/** The snapshot that is shown on its own. */
export const shownSnapshot = slot<MiravEventPoint>("shownSnapshot");

/** A snapshot has been deleted. Who didn't wait for that may be looking at its list again. */
export const deletions = new SimpleEvent<MiravEventPoint["id"]>();

/** All since the app began: a page that was on its way then still has them. */
const deleted = new Set<MiravEventPoint["id"]>();

const requestTypes = { list: 502, delete: 503 };

/** How the server writes their times. */
const timePattern = "yyyyMMddHHmmss";

type UserId = number | null;

const load = (userId: UserId, type: number): readonly MiravEventPoint[] =>
  LocalRecordStore.load(MiravEventPointInfo, [userId, type])?.events ?? [];

/** Those of the present user. */
export const loadSnapshots = (type: MiravEventType) => (MySession.user ? load(MySession.getUserId(), type.code) : []);

/** The snapshots with those added that are not among them yet, the newest first. */
export function mergeSnapshots(known: readonly MiravEventPoint[], added: readonly MiravEventPoint[]) {
  const all = [...known];
  const ids = new Set(known.map(({ id }) => id));
  for (const snapshot of added) {
    const { id } = snapshot;
    if (id !== null && ids.has(id)) continue;
    ids.add(id);
    all.push(snapshot);
  }
  return all.sort((one, other) => Number(other.eventtime) - Number(one.eventtime));
}

/**
 * Asks for the next page of a type that is newer or older than a snapshot; without one the server begins where it likes.
 * What comes lies on the phone before it is answered.
 */
export function fetchSnapshots(
  type: MiravEventType,
  direction: "newer" | "older",
  from: MiravEventPoint | undefined,
  answer: AsyncCallback<readonly MiravEventPoint[]>,
) {
  const userId = MySession.getUserId();
  const request = MiravAppRequestData.of({
    userId,
    requestType: requestTypes.list,
    imageType: type.code,
    fetchNewer: direction === "newer",
    baseTime: from?.eventtime ? DateUtil.format(timePattern, from.eventtime) : null,
  });
  MyRPC.getXcjlRemoteService().getUserMiravSspImage(request, {
    onSuccess(images: SspImage[] | null) {
      const isShown = ({ picType, photoId }: SspImage) => picType === type.code && !deleted.has(photoId);
      const page = (images ?? []).filter(isShown).map(toSnapshot);
      const known = load(userId, type.code);
      // A page that doesn't follow on those that a full phone has kept would leave a gap
      const isNext = !from || !known.length || known.some(({ id }) => id === from.id);
      if (page.length && isNext) {
        const events = mergeSnapshots(known, page);
        LocalRecordStore.save(MiravEventPointInfo, MiravEventPointInfo.of({ events }), [userId, type.code]);
      }
      answer.onSuccess(mergeSnapshots([], page));
    },
    onFailure: (failure) => answer.onFailure(failure),
  });
}

/** Deletes a snapshot on the server, and then on the phone. */
export function deleteSnapshot({ id, type }: MiravEventPoint, answer: AsyncCallback<void>) {
  const userId = MySession.getUserId();
  const request = MiravAppRequestData.of({ userId, imageId: id, requestType: requestTypes.delete });
  const isOther = (snapshot: MiravEventPoint) => snapshot.id !== id;
  MyRPC.getXcjlRemoteService().delUserMiravSspImage(request, {
    onSuccess() {
      deleted.add(id);
      const stored = type === null ? null : LocalRecordStore.load(MiravEventPointInfo, [userId, type]);
      if (stored && type !== null && !stored.events.every(isOther)) {
        stored.events = stored.events.filter(isOther);
        LocalRecordStore.save(MiravEventPointInfo, stored, [userId, type]);
      }
      const left = leftSnapshots.get();
      if (left) leftSnapshots.put({ ...left, rows: left.rows.filter(isOther) });
      // Nor does the browser's way forward lead to it again
      if (shownSnapshot.get()?.id === id) shownSnapshot.take();
      deletions.fire(id);
      answer.onSuccess();
    },
    onFailure: (failure) => answer.onFailure(failure),
  });
}

const toSnapshot = ({ createTime, userId, picType, picPath, photoId, ...image }: SspImage) =>
  MiravEventPoint.of({
    lat: image.lat,
    lng: image.lng,
    direction: image.direction,
    type: picType,
    userid: userId,
    id: photoId,
    imagePath: picPath,
    smallPic: image.smallPic,
    eventtime: toTime(createTime),
  });

/** One whose time can't be read counts as new. */
function toTime(text: string | null) {
  try {
    return DateUtil.parse(timePattern, text ?? "");
  } catch {
    return new Date();
  }
}
