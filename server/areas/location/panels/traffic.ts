import { html, nothing } from "lit-html";
import { shown, tell } from "../../../device/server";
import type services from "../../home/mapServices";
import type experience from "../experience";
import type roadHour from "../roadHour";

const hours = [8, 12, 18];

/** How full the roads are. */
export default () => {
  const { roadHour: { set } = {} } = shown<typeof roadHour>();
  const { mapServices } = shown<typeof services>();
  const { experience: own } = shown<typeof experience>();
  const offer = ({ target }: Event) => tell("offerMapServices", { all: (target as HTMLInputElement).checked });
  const choose = (event: Event) => {
    const hour = (event.target as HTMLSelectElement).value;
    tell("setRoadHour", hour ? { hour: Number(hour) } : {});
  };
  return html`
    <section>
      <h2>Traffic</h2>
      <label>
        As at
        <select @change=${choose}>
          <option value="" ?selected=${set === undefined}>this hour</option>
          ${hours.map((hour) => html`<option value=${hour} ?selected=${set === hour}>${hour}:00</option>`)}
        </select>
      </label>
      <p>The map follows within a minute.</p>
      <label>
        From the next start the map offers cameras and places with much illegal parking
        <input type="checkbox" ?checked=${mapServices} @change=${offer} />
      </label>
      ${
        own
          ? html`
            <label>Experience points <output>${own.points}</output></label>
            <p>Road videos: ${own.hasPaidVideos ? "paid for today" : "not paid for today"}</p>`
          : nothing
      }
    </section>`;
};
