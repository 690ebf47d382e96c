import { html, nothing } from "lit-html";
import type desk from "../../areas/user/desk";
import { shown } from "../server";

/** The codes that the server has sent and nobody has used yet, and what it has drawn for this browser. */
export const textMessages = () => {
  const { codes = [], captcha } = shown<typeof desk>();
  if (!codes.length && !captcha) return nothing;
  return html`
    <section class="now">
      <h2>Text messages</h2>
      ${codes.map(([phoneNo, code]) => html`<label>${phoneNo} <output>${code}</output></label>`)}
      ${captcha ? html`<label>验证码 <output>${captcha}</output></label>` : ""}
    </section>`;
};
