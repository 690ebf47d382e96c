import { html } from "lit-html";
import type { UUserVehicleInfo } from "../../shared/model/UUserVehicleInfo";
import * as CellListPanel from "../core/ui/CellListPanel";

/** The plates of the user's vehicles in their order, or a text where he has none. */
export function plateRows(
  vehicles: readonly UUserVehicleInfo[],
  none: string,
  onSelect: (vehicle: UUserVehicleInfo) => void,
) {
  if (!vehicles.length) return html`<div class="ui-group"><div class="ui-row">${none}</div></div>`;
  const plate = ({ hphm }: UUserVehicleInfo) => hphm ?? "";
  const rows = vehicles
    .toSorted((one, other) => (plate(one) < plate(other) ? -1 : 1))
    .map((vehicle) => ({ text: plate(vehicle), vehicle }));
  return CellListPanel.render(rows, ({ vehicle }) => onSelect(vehicle));
}
