import { html, nothing } from "lit-html";
import type { StandIn } from "../standIn";

const isAddress = (text: string) => /^https?:/i.test(text);

/** What the app gave to others, with the links as they get them. */
export const shared = (standIn: StandIn) =>
  standIn.shared.length
    ? html`
        <section>
          <h2>Shared</h2>
          ${standIn.shared.map(
            ({ to, text, picture, link }) => html`
              <p>
                <b>${to}</b> ${text}
                ${[picture, link].filter(isAddress).map((address) => html`<br /><a href=${address} target="_blank" rel="noopener">${address}</a>`)}
              </p>`,
          )}
        </section>`
    : nothing;
