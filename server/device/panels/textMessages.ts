import { html } from "lit-html";
import { state } from "../server";

/** The codes that the server has sent, the latest last. */
export const textMessages = () => html`
  <section>
    <h2>Text messages</h2>
    ${state.codes.map(([phoneNo, code]) => html`<label>${phoneNo} <b>${code}</b></label>`)}
    ${state.codes.length ? "" : html`<p>None yet</p>`}
  </section>`;
