import type { AddressLables } from "../../shared/model/AddressLables";
import { slot } from "../core/MyFactoryImpl";
import { TraffPlace } from "../core/places";
import type { LeftList } from "../core/ui/PagedList";

/** The inspection station that the map shows. */
export const mappedStation = slot<AddressLables>(TraffPlace.KEY, "SetupExaminedAddrMap");

/** The stations as the user left them to look at one. */
export const leftStations = slot<{ tab: string; lists: readonly LeftList<AddressLables>[] }>(
  TraffPlace.KEY,
  "SetupExaminedAddrView",
);

/** Some stand in offices whose windows for violations have the same name. */
export const stationName = ({ title }: AddressLables) => title?.replaceAll("违法处理窗口", "") ?? "";
