import type { MiravInstallPoint } from "../../shared/model/hljs/MiravInstallPoint";
import * as LocalRecordStore from "../core/LocalRecordStore";
import { MyAsyncCallback } from "../core/MyAsyncCallback";
import * as MyRPC from "../core/MyRPC";
import * as DateUtil from "../core/util/DateUtil";
import { LocalMiravInstallPointInfo } from "./LocalMiravInstallPointInfo";

/** Finds a city's workshops. The phone keeps them for a day; where none are to be had, it says nothing. */
export function loadInstallPoints(city: string, show: (points: readonly MiravInstallPoint[]) => void) {
  const { list, lastModified } = LocalRecordStore.load(LocalMiravInstallPointInfo, city) ?? {};
  if (list?.length && lastModified && DateUtil.isWithin24Hours(lastModified)) return show(list);
  const take = (points: MiravInstallPoint[] | null) => {
    if (!points?.length) return;
    LocalRecordStore.save(LocalMiravInstallPointInfo, LocalMiravInstallPointInfo.of({ list: points }), city);
    show(points);
  };
  MyRPC.getHljsRemoteService().getMiravInstallPoints(city, new MyAsyncCallback(take, () => {}));
}
