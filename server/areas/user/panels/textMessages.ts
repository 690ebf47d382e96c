import { html } from "lit-html";
import { shown } from "../../../device/server";
import type desk from "../desk";

/** The codes that the server has sent, the latest last, and what it has drawn for this browser. */
export default () => {
  const { codes = [], captcha } = shown<typeof desk>();
  return html`
    <section>
      <h2>Text messages</h2>
      ${codes.map(([phoneNo, code]) => html`<label>${phoneNo} <b>${code}</b></label>`)}
      ${codes.length ? "" : html`<p>None yet</p>`}
      ${captcha ? html`<label>验证码 <b>${captcha}</b></label>` : ""}
    </section>`;
};
