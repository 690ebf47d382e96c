import { html } from "lit-html";
import { shown, tell } from "../../../device/server";
import type roadHour from "../roadHour";

const hours = [8, 12, 18];

/** How full the roads are. */
export default () => {
  const { roadHour: { set } = {} } = shown<typeof roadHour>();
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
    </section>`;
};
