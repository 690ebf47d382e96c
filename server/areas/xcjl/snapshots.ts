// What the mirrors have taken photos of.
import { randomUUID } from "node:crypto";
import { MiravEventType } from "../../../mobile/shared/_enum/MiravEventType";
import { SspImage } from "../../../mobile/shared/model/miravssp/SspImage";
import { XcjlRemoteService } from "../../../mobile/shared/XcjlRemoteService";
import { inMetres, placeAt } from "../../../platform/map/city/geometry";
import { speeds } from "../../../platform/map/city/speeds";
import { whenClosed } from "../../accounts";
import { desk, downloads, handlers } from "../../area";
import type { Caller } from "../../Caller";
import { past, toTimeText } from "../../cityTime";
import { deleteFile, keepFile } from "../../files";
import { keep, type World } from "../../World";
import { ownOrders } from "../hljs/orders";
import { drawSnapshot, type Scene } from "./drawSnapshot";
import { firstScenes } from "./firstScenes";

/** So many come at a time. */
const pageSize = 18;

interface Snapshot extends Scene {
  id: string;
  /** Of the mirror. */
  serial: string;
  lng: number;
  lat: number;
  /** Degrees from north. */
  heading: number;
  /** What the mirror has sent; those of the first day are drawn, and their thumbnails lie here. */
  sent?: { picture: string; thumbnail: string };
}

/** Data addresses, in the order of the first scenes. */
const thumbnails = Object.values(
  import.meta.glob<string>("./thumbnails/*.jpg", { eager: true, import: "default", query: "?inline" }),
);

/** Where the traffic is slow in the morning. */
const slow = speeds(8)
  .filter(({ speed }) => speed < 25)
  .map(({ line }) => placeAt(line, inMetres(line).length / 2));

/** 林小路's mirror has taken them. The newest first. */
const snapshotsOf = keep<Snapshot[]>("mirrorSnapshots", () =>
  firstScenes.map(({ daysAgo, clock, ...scene }, i) => {
    const { position = [0, 0], heading = 0 } = slow[(i * 7) % slow.length] ?? {};
    const [lng, lat] = position;
    const place = { lng, lat, heading: Math.round(heading) };
    return { ...scene, ...place, id: randomUUID(), serial: "900100000481266", time: past(daysAgo, clock) };
  }),
);

/** Those of the caller's own mirrors, whatever car he drives now. */
function ownSnapshots(caller: Pick<Caller, "world" | "user">) {
  const serials = new Set(ownOrders(caller).map(({ serial }) => serial));
  return snapshotsOf(caller.world).filter(({ serial }) => serials.has(serial));
}

function deleteSnapshot(world: World, snapshot: Snapshot) {
  const snapshots = snapshotsOf(world);
  snapshots.splice(snapshots.indexOf(snapshot), 1);
  if (snapshot.sent) deleteFile(world, snapshot.sent.picture);
}

whenClosed((world, user) => {
  for (const snapshot of ownSnapshots({ world, user })) deleteSnapshot(world, snapshot);
});

const toWireTime = (time: string) => time.replace(/\D/g, "");

/** The newest; or those before a time, or after it. */
function pageOf(snapshots: Snapshot[], baseTime: string | null | undefined, fetchNewer = false) {
  if (!baseTime) return snapshots.slice(0, pageSize);
  if (!fetchNewer) return snapshots.filter(({ time }) => toWireTime(time) < baseTime).slice(0, pageSize);
  // They follow directly on what the phone has, or it would never hear of those between
  return snapshots.filter(({ time }) => toWireTime(time) > baseTime).slice(-pageSize);
}

const toImage = (userId: number | null, { id, type, time, seed, heading, lng, lat, sent }: Snapshot) =>
  SspImage.of({
    photoId: id,
    picType: type,
    createTime: toWireTime(time),
    direction: heading,
    lng,
    lat,
    picPath: sent?.picture ?? `xcjl/snapshot?id=${id}`,
    smallPic: sent?.thumbnail ?? thumbnails[seed - 1]?.replace(/.*,/, "") ?? null,
    userId,
  });

export default {
  ...handlers(XcjlRemoteService, {
    getUserMiravSspImage(caller, request) {
      const { userId } = caller.userNamed(request?.userId ?? null);
      const own = ownSnapshots(caller).filter(({ type }) => type === request?.imageType);
      return pageOf(own, request?.baseTime, request?.fetchNewer).map((snapshot) => toImage(userId, snapshot));
    },

    /** What is gone already was deleted, too. */
    delUserMiravSspImage(caller, request) {
      caller.userNamed(request?.userId ?? null);
      const found = ownSnapshots(caller).find(({ id }) => id === request?.imageId);
      if (found) deleteSnapshot(caller.world, found);
    },
  }),

  ...downloads({
    /** Nobody can guess its id: who has it may look. */
    "xcjl/snapshot": ({ world }, query) => {
      const found = snapshotsOf(world).find(({ id }) => id === query.get("id"));
      return found && { type: "image/svg+xml", content: drawSnapshot(found) };
    },
  }),

  ...desk({
    switches: {
      /** The caller's mirror takes a photo of what is before it. */
      takeSnapshot(caller, { serial, type, picture, thumbnail, lng, lat, heading }: Shot) {
        if (!ownOrders(caller).some((order) => order.serial === serial && order.isBound))
          throw new Error("Only an active mirror sends photos");
        if (!MiravEventType.getByCode(type)) throw new Error("Photos have one of three types");
        const sent = { picture: keepFile(caller.world, picture), thumbnail };
        const taken = { id: randomUUID(), serial, type, time: toTimeText(), seed: 0, lng, lat, heading, sent };
        snapshotsOf(caller.world).unshift(taken);
      },
    },
  }),
};

/** Both pictures as Base64 text. */
type Shot = Pick<Snapshot, "serial" | "type" | "lng" | "lat" | "heading"> & { picture: string; thumbnail: string };
