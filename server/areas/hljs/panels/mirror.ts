import { html } from "lit-html";
import { shown, tell } from "../../../device/server";
import type desk from "../desk";

function type(event: Event, serial: string) {
  event.preventDefault();
  const form = event.target as HTMLFormElement;
  tell("activateMirror", { serial, code: new FormData(form).get("code") });
}

/** The mirror of whoever is logged in, and the numbers that only workshops and owners know. */
export default () => {
  const { mirrors = [], workshops = [] } = shown<typeof desk>();
  return html`
    <section>
      <h2>Mirror</h2>
      ${mirrors
        .filter(({ isHis }) => isHis)
        .map(
          ({ serial, plate, isBound }) => html`
            <h3>${plate}</h3>
            <label>Serial number <output>${serial}</output></label>
            ${
              isBound
                ? html`<p>Active</p>`
                : html`
                    <form class="row" @submit=${(event: Event) => type(event, serial)}>
                      <input name="code" aria-label="Activation code" placeholder="Activation code" required />
                      <button>Activate</button>
                    </form>`
            }`,
        )}
      <details>
        <summary>Workshops</summary>
        ${workshops.map(({ name, code }) => html`<label>${name} <output>${code}</output></label>`)}
      </details>
      <details>
        <summary>All mirrors</summary>
        ${mirrors.map(({ serial, plate, owner }) => html`<label>${owner} ${plate} <output>${serial}</output></label>`)}
      </details>
    </section>`;
};
