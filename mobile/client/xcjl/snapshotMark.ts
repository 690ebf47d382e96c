import { MiravEventType } from "../../shared/_enum/MiravEventType";
import * as MapApi from "../core/MapApi";
import { picture } from "../resources/picture";
import type { MiravEventPoint } from "./MiravEventPointInfo";

/** The mark of a snapshot on a map; none for one of an unknown type, or without a place. */
export function snapshotMark({ type, lng, lat }: MiravEventPoint) {
  const kind = MiravEventType.getByCode(type);
  if (!kind || lng === null || lat === null) return;
  const icon = { url: picture(kind.mark), size: [35, 35], anchor: [35, 35] } as const;
  return new MapApi.Marker(MapApi.newPoint(lng, lat), icon, `${kind.name}照片`, 3);
}
