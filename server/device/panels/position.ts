import { html } from "lit-html";
import { city } from "../../../platform/map/city/city";
import { inMetres, placeAt } from "../../../platform/map/city/geometry";
import type { StandIn } from "../standIn";
import { amount, choice, entered, toggle } from "./fields";

const SPEED = 12; // metres a second
const STEP = 2; // seconds
const LANE = 7; // metres from the middle of the road

const roads = city.streets.filter(({ kind }) => kind === "ring" || kind === "main");

let phone: StandIn;
let drive: ReturnType<typeof setInterval> | undefined;

export function position(standIn: StandIn) {
  phone = standIn;
  return html`
    <section>
      <h2>Position</h2>
      ${toggle(standIn, "gpsEnabled", "Switched on")}
      ${choice(standIn, "positionAnswer", "Answers with", [
        ["position", "a position"],
        ["refusal", "a refusal"],
        ["time-out", "a time-out"],
      ])}
      ${toggle(standIn, "gpsFitsMap", "In map coordinates")}
      ${amount(standIn, "longitude", "Longitude")}
      ${amount(standIn, "latitude", "Latitude")}
      ${amount(standIn, "accuracy", "Accuracy")}
      ${amount(standIn, "heading", "Heading")}
      <label>
        Drive along
        <select @change=${(event: Event) => start(entered(event))}>
          <option value="">no street</option>
          ${roads.map(({ name }) => html`<option>${name}</option>`)}
        </select>
      </label>
      ${toggle(standIn, "mapLoads", "Map loads")}
    </section>`;
}

/** Drives to the end of the street and back, again and again. */
function start(name: string) {
  clearInterval(drive);
  phone.set({ speed: 0 });
  const line = roads.find((road) => road.name === name)?.line;
  if (!line) return;
  const { length } = inMetres(line);
  let driven = 0;
  const move = () => {
    const isBack = driven % (2 * length) > length;
    const { position, heading } = placeAt(isBack ? line.toReversed() : line, driven % length, LANE);
    const [longitude, latitude] = position.map((degrees) => Number(degrees.toFixed(6))) as typeof position;
    phone.set({ longitude, latitude, heading: Math.round(heading), speed: SPEED });
    driven += SPEED * STEP;
  };
  move();
  drive = setInterval(move, STEP * 1000);
}
