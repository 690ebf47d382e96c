// The roads that residents have put together from the city's cameras, and what is free to watch.
import { MyTransCode } from "../../../mobile/shared/model/MyTransCode";
import { URoadDeviceDetail } from "../../../mobile/shared/model/URoadDeviceDetail";
import { URoadLineInfo } from "../../../mobile/shared/model/URoadLineInfo";
import { RouteRemoteService } from "../../../mobile/shared/RouteRemoteService";
import { WebTransException } from "../../../mobile/shared/wire/WebTransException";
import { dropWhenClosed, findAccount } from "../../accounts";
import { handlers } from "../../area";
import type { Caller } from "../../Caller";
import { keep, nextId } from "../../World";
import { cameras } from "../location/cameras";

/**
 * A road belongs to one account and keeps its cameras in the order in which they were saved, which
 * is also the order in which they are shown.
 */
interface SavedRoad {
  id: number;
  userId: number;
  name: string;
  /** The titles of its cameras. */
  cameras: string[];
}

/**
 * Per account: the sixth road is refused.
 */
const MOST = 5;

/**
 * Each must equal the `tag` of its cameras. The count that getFreeVideoRoad puts behind it leaves
 * out cameras without a district.
 */
const free = ["Oskelbrug", "滨江东路云桥路口"];

/**
 * By phone number, then by the road's name. The titles have to match those in `cameras` exactly,
 * because getRoadDeviceDetail looks them up by title and skips what it doesn't find.
 */
const firstRoads: Readonly<Record<string, Readonly<Record<string, readonly string[]>>>> = {
  13800010086: {
    上班: ["滨江东路云桥路口 由西向东", "东岭路云桥路口 由南向北", "东岭路书院路口 由西向东"],
    周末去苇湖: ["东岭路柳桥路口 由东向西", "西渡路芦岸西路口 由东向西", "南汀大道苇湖路口 由东向西"],
  },
  13800010005: {
    上班: ["站前大道汀兰路口 由南向北", "南汀大道汀兰路口 由南向北", "Oskelbrug 由南向北"],
    回家: ["Oskelbrug 由北向南", "南汀大道汀兰路口 由北向南", "站前大道汀兰路口 由北向南"],
    去沙浦: ["南汀大道棠溪路口 由西向东", "芦岸东路沙浦路口 由西向东"],
    去青屏: ["东岭路书院路口 由西向东", "东岭路青屏路口 由西向东", "云台大道青屏路口 由南向北"],
    去苇湖: ["南汀大道苇湖路口 由东向西"],
  },
};

const roadsOf = keep<SavedRoad[]>("savedRoads", (world) =>
  Object.entries(firstRoads).flatMap(([phoneNo, roads]) => {
    const userId = findAccount(world, phoneNo)?.user.userId;
    // A number without an account adds no roads and uses up no ids. The titles are copied, so a
    // world's roads don't share arrays with the constant above.
    return Object.entries(roads).flatMap(([name, titles]) =>
      userId ? [{ id: nextId(world), userId, name, cameras: [...titles] }] : [],
    );
  }),
);

dropWhenClosed(roadsOf);

const ownRoads = ({ world, user }: Caller) => roadsOf(world).filter(({ userId }) => userId === user.userId);
const lineIdOf = ({ id }: SavedRoad) => `line${id}`;

/** The two roads that a crossing is named after; a bridge has one. */
function roadsAt(crossing: string | null) {
  // The first group stops at the earliest 路, 大道 or 街: 东岭路云桥路口 gives 东岭路 and 云桥路. Oskelbrug doesn't
  // match, so the defaults make it caption1 and leave caption2 null.
  const [, caption1 = crossing, caption2 = null] = /^(.+?(?:路|大道|街))(.+)口$/.exec(crossing ?? "") ?? [];
  return { caption1, caption2 };
}

export default handlers(RouteRemoteService, {
  /** As the app writes them, with the number of cameras. */
  getFreeVideoRoad: () =>
    free.map(
      (crossing) => `${crossing}(${cameras.filter(({ tag, district }) => tag === crossing && district).length})`,
    ),

  getMyRoadLineInfo: (caller) =>
    ownRoads(caller).map((road) => URoadLineInfo.of({ id: road.id, lineName: road.name, lineId: lineIdOf(road) })),

  // Searches only the caller's own roads, so the `lineId` of somebody else's brings an empty list,
  // just as an unknown one does.
  getRoadDeviceDetail(caller, lineId) {
    const road = ownRoads(caller).find((road) => lineIdOf(road) === lineId);
    return (road?.cameras ?? []).flatMap((title) => {
      const camera = cameras.find((camera) => camera.title === title);
      if (!camera) return [];
      const { tag, district, ipaddress: addressId, sourcepath: direction } = camera;
      return URoadDeviceDetail.of({ ...roadsAt(tag), district, addressId, direction, picName: title });
    });
  },

  saveMyRoadLineInfo(caller, name, crossings) {
    const own = ownRoads(caller);
    // Crossings that are null or have no title drop out here, so a map full of them counts as
    // empty below.
    const titles = [...(crossings?.values() ?? [])].flatMap((crossing) => crossing?.title ?? []);
    const { code, message } = MyTransCode.我的路线保存失败;
    if (!name || !titles.length) throw new WebTransException(code, message);
    // Sent again because the answer got lost
    if (own.some((road) => road.name === name && String(road.cameras) === String(titles))) return;
    // Stands after the check for a repeat, so a fifth road that is sent twice ends quietly there
    // instead of being refused as a sixth.
    if (own.length >= MOST) throw new WebTransException(code, "我的路况保存已满，目前只能浏览不能保存");
    const { world, user } = caller;
    roadsOf(world).push({ id: nextId(world), userId: Number(user.userId), name, cameras: titles });
  },

  delMyRoadLineInfo(caller, id) {
    const roads = roadsOf(caller.world);
    // Here `id` is the bare number as text, without the "line" of lineIdOf. The search runs over
    // the world's whole list because the index is needed for the splice; ownRoads returns a
    // filtered copy.
    const at = roads.findIndex((road) => String(road.id) === id && road.userId === caller.user.userId);
    if (at >= 0) roads.splice(at, 1);
  },
});
