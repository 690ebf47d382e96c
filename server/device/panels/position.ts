import { html } from "lit-html";
import { city, type Position } from "../../../platform/map/city/city";
import { inMetres, nearest, placeAt } from "../../../platform/map/city/geometry";
import { type Block, speeds } from "../../../platform/map/city/speeds";
import type roadHour from "../../areas/location/roadHour";
import { shown } from "../server";
import type { StandIn } from "../standIn";
import { amount, choice, entered, toggle } from "./fields";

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

let traffic: { hour: number; blocks: Block[] } | undefined;

/** In metres a second, where the car drives now. */
function speedAt(position: Position, street: string) {
  const hour = shown<typeof roadHour>().roadHour?.now ?? 12;
  if (traffic?.hour !== hour) traffic = { hour, blocks: speeds(hour) };
  const near = traffic.blocks
    .filter((block) => block.street === street)
    .map(({ line, speed }) => ({ speed, far: nearest(position, line).far }))
    .reduce((best, next) => (next.far < best.far ? next : best));
  return near.speed / 3.6;
}

/** Drives from the street's nearest place to its end and back, again and again, as fast as the others there. */
function start(name: string) {
  clearInterval(drive);
  phone.set({ speed: 0 });
  const line = roads.find((road) => road.name === name)?.line;
  if (!line) return;
  const { length } = inMetres(line);
  let driven = nearest([phone.settings.longitude, phone.settings.latitude], line).along;
  const move = () => {
    const isBack = driven % (2 * length) >= length;
    const { position, heading } = placeAt(isBack ? line.toReversed() : line, driven % length, LANE);
    const [longitude, latitude] = position.map((degrees) => Number(degrees.toFixed(6))) as Position;
    const speed = speedAt(position, name);
    phone.set({ longitude, latitude, heading: Math.round(heading), speed: Number(speed.toFixed(1)) });
    driven += speed * STEP;
  };
  move();
  drive = setInterval(move, STEP * 1000);
}
