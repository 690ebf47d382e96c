import { html } from "lit-html";
import type { UUserVehicleInfo } from "../../shared/model/UUserVehicleInfo";
import * as CellListPanel from "../core/ui/CellListPanel";
import { picture } from "../resources/picture";

/** The plates of the user's vehicles in their order, or a text where he has none. */
export function plateRows(
  vehicles: readonly UUserVehicleInfo[],
  none: string,
  onSelect: (vehicle: UUserVehicleInfo) => void,
) {
  if (!vehicles.length)
    return html`<div class="ui-group"><div class="ui-row"><span class="ui-sub">${none}</span></div></div>`;
  const plate = ({ hphm }: UUserVehicleInfo) => hphm ?? "";
  const icon = html`<img src=${picture("images/user/car.png")} width="35" height="35" alt="" />`;
  const rows = vehicles
    .toSorted((one, other) => (plate(one) < plate(other) ? -1 : 1))
    .map((vehicle) => ({ text: html`${icon}${plate(vehicle)}`, vehicle }));
  return CellListPanel.render(rows, ({ vehicle }) => onSelect(vehicle));
}
