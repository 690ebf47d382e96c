import { html } from "lit-html";
import type { CityMap, Marker } from "../core/MapApi";
import { openInfoWindow } from "../core/ui/openInfoWindow";

interface FrequentPlace {
  /** What is often done there. */
  wfxwmc: string;
  /** How often the police saw it of late. */
  wfjfs: string | null;
  wfdz: string | null;
}

/** Tells above a mark what happens there again and again, until the user taps elsewhere. Answers how to hide it. */
export const showFrequentPlace = ({ wfxwmc, wfjfs, wfdz }: FrequentPlace, map: CityMap, marker: Marker) =>
  openInfoWindow(
    map,
    marker,
    html`
      <div class="traff_popupPanel_font16"><b>${wfxwmc}</b></div>
      <div class="traff_popupPanel_font16">近期执法：<b class="ui-fail">${wfjfs}</b>次<br />违法地点：${wfdz}</div>`,
  );
