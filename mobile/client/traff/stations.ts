import type { AddressLables } from "../../shared/model/AddressLables";
import { slot } from "../core/MyFactoryImpl";
import type { LeftList } from "../core/ui/PagedList";

/** The inspection station that the map shows. */
export const mappedStation = slot<AddressLables>("mappedStation", "untilHome");

/** The stations as the user left them to look at one. */
export const leftStations = slot<{ tab: string; lists: readonly LeftList<AddressLables>[] }>(
  "leftStations",
  "untilHome",
);

/** Some stand in offices whose windows for violations have the same name. */
export const stationName = ({ title }: AddressLables) => title?.replaceAll("违法处理窗口", "") ?? "";
