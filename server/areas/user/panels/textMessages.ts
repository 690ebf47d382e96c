import { html } from "lit-html";
import { shown } from "../../../device/server";
import type desk from "../desk";

/** The codes that the server has sent, the latest last. */
export default () => {
  const codes = shown<typeof desk>().codes ?? [];
  return html`
    <section>
      <h2>Text messages</h2>
      ${codes.map(([phoneNo, code]) => html`<label>${phoneNo} <b>${code}</b></label>`)}
      ${codes.length ? "" : html`<p>None yet</p>`}
    </section>`;
};
