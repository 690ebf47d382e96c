import { html, nothing } from "lit-html";
import type desk from "../../areas/user/desk";
import { shown } from "../server";
import { entered } from "./fields";

/** Who was chosen; until then it is whoever is logged in. */
let chosen: string | null = null;

const all = () => shown<typeof desk>().people ?? [];

/** Whose papers are shown. */
export const findPerson = () =>
  all().find(({ phoneNo }) => phoneNo === chosen) ?? all().find(({ isLoggedIn }) => isLoggedIn) ?? all()[0];

/** Who lives in the city, and how he logs in. */
export const people = () => {
  const person = findPerson();
  if (!person) return nothing;
  return html`
    <section>
      <select aria-label="Person" @change=${(event: Event) => {
        chosen = entered(event);
        window.desk?.update();
      }}>
        ${all().map(
          ({ name, phoneNo }) => html`
            <option value=${phoneNo} .selected=${phoneNo === person.phoneNo}>${name}</option>`,
        )}
      </select>
      <label>Phone number <output>${person.phoneNo}</output></label>
      <label>Password <output>${person.password ?? "their own"}</output></label>
    </section>`;
};
