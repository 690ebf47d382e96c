import { html } from "lit-html";
import { entered } from "../../../device/panels/fields";
import { shown, tell } from "../../../device/server";
import type desk from "../desk";

/** Whose papers are shown; whoever is logged in until somebody was chosen. */
let chosen: string | null = null;

const line = (label: string, value: string | null | undefined) =>
  value ? html`<label>${label} <output>${value.slice(0, 19).replace(" 00:00:00", "")}</output></label>` : "";

/** Who lives in the city, with all numbers and days that forms ask for. */
export default () => {
  const people = shown<typeof desk>().people ?? [];
  const person =
    people.find(({ phoneNo }) => phoneNo === chosen) ?? people.find(({ isLoggedIn }) => isLoggedIn) ?? people[0];
  return html`
    <section>
      <h2>People</h2>
      <select aria-label="Person" @change=${(event: Event) => {
        chosen = entered(event);
        window.desk?.update();
      }}>
        ${people.map(
          ({ name, phoneNo }) => html`
            <option value=${phoneNo} .selected=${phoneNo === person?.phoneNo}>${name}</option>`,
        )}
      </select>
      ${line("Phone", person?.phoneNo)}
      ${line("Name verified", person && (person.isVerified ? "yes" : "no"))}
      ${line("Licence", person?.licence?.sfzmhm)}
      ${line("Archive number", person?.licence?.dabh)}
      ${line("First issued", person?.licence?.cclzrq)}
      ${line("Valid until", person?.licence?.yxqz)}
      ${person?.vehicles.map(
        ({ hphm, hpzl, clsbdh, ccdjrq, yxqz }) => html`
          <h3>${hphm}</h3>
          ${line("VIN", clsbdh)}
          ${line("Registered", ccdjrq)}
          ${line("Inspection until", yxqz)}
          <div class="row">
            <button type="button" @click=${() => tell("seeViolation", { hphm, hpzl })}>New violation</button>
          </div>`,
      )}
      ${person?.cards.map(({ bankName, cardNo }) => line(bankName ?? "Card", cardNo))}
    </section>`;
};
