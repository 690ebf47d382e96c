import { html } from "lit-html";
import { MyTransCode } from "../../../mobile/shared/model/MyTransCode";
import type { Order } from "../../nextCall";
import { state, tell } from "../server";
import { entered } from "./fields";

/** The server's code for a refusal. Screens have words of their own for some. */
let code = "B-01";

const refuse = (): Order => ({ refusal: { code, message: "系统正在维护，请稍后再试。" } });

const orders: Record<string, Order> = {
  "Login expired": { refusal: MyTransCode.未登录 },
  "After 5 s": { delay: 5 },
  "Status 500": { reply: { status: 500, text: "" } },
  "Web page": { reply: { status: 200, text: "<html></html>" } },
  "No answer": { silence: true },
  "Answer lost": { lost: true },
  "Answer breaks off": { broken: true },
};

/** How the server treats what the app calls next. */
export const nextCall = () => html`
  <section>
    <h2>Next call</h2>
    <div class="row">
      <button type="button" @click=${() => tell("next-call", refuse())}>Refuse</button>
      <input aria-label="Code of the refusal" size="6" .value=${code} @change=${(event: Event) => {
        code = entered(event);
      }} />
      ${Object.entries(orders).map(
        ([label, order]) => html`<button type="button" @click=${() => tell("next-call", order)}>${label}</button>`,
      )}
    </div>
    ${state.orders.map((order) => html`<p>${JSON.stringify(order)}</p>`)}
  </section>`;
