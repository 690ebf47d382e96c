import { html, nothing } from "lit-html";
import { tell } from "../server";
import { findPerson } from "./people";

const line = (label: string, value: string | null | undefined) =>
  value ? html`<label>${label} <output>${value.slice(0, 19).replace(" 00:00:00", "")}</output></label>` : "";

/** All numbers and days that forms ask of the chosen person. */
export const papers = () => {
  const person = findPerson();
  if (!person) return nothing;
  const { licence, vehicles, cards } = person;
  return html`
    <section>
      <h2>Papers</h2>
      ${line("Name verified", person.isVerified ? "yes" : "no")}
      ${line("Licence", licence?.sfzmhm)}
      ${line("Archive number", licence?.dabh)}
      ${line("First issued", licence?.cclzrq)}
      ${line("Valid until", licence?.yxqz)}
      ${cards.map(({ bankName, cardNo }) => line(bankName ?? "Card", cardNo))}
      ${vehicles.map(
        ({ hphm, hpzl, clsbdh, ccdjrq, yxqz }) => html`
          <h3>${hphm}</h3>
          ${line("VIN", clsbdh)}
          ${line("Registered", ccdjrq)}
          ${line("Inspection until", yxqz)}
          <div class="row">
            <button type="button" @click=${() => tell("seeViolation", { hphm, hpzl })}>New violation</button>
          </div>`,
      )}
    </section>`;
};
