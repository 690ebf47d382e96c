import { html } from "lit-html";
import { entered } from "../../../device/panels/fields";
import { shown, tell } from "../../../device/server";
import type desk from "../desk";

/** What the police have heard of accidents and breakdowns. */
export default () => {
  const { helpCalls = [], rescueNumber = "" } = shown<typeof desk>();
  return html`
    <section>
      <h2>Accidents and breakdowns</h2>
      <label>
        Road rescue
        <input type="tel" .value=${rescueNumber}
          @change=${(event: Event) => tell("setRescueNumber", { number: entered(event) })} />
      </label>
      ${helpCalls.map(
        ({ kind, report: { hphm, phoneNo, address } }) => html`
          <p><b>${kind}</b> ${hphm}, ${phoneNo}<br />${address ?? "Nobody knows where"}</p>`,
      )}
    </section>`;
};
