import { html } from "lit-html";
import { MyTransCode } from "../../../mobile/shared/model/MyTransCode";
import type { Order } from "../../nextCall";
import { state, tell } from "../server";

const orders: Record<string, Order> = {
  Refuse: { refusal: { code: "B-01", message: "系统正在维护，请稍后再试。" } },
  "Login expired": { refusal: MyTransCode.未登录 },
  "After 5 s": { delay: 5 },
  "Status 500": { reply: { status: 500, text: "" } },
  "Web page": { reply: { status: 200, text: "<html></html>" } },
  "No answer": { silence: true },
};

/** How the server treats what the app calls next. */
export const nextCall = () => html`
  <section>
    <h2>Next call</h2>
    <div class="row">
      ${Object.entries(orders).map(
        ([label, order]) => html`<button type="button" @click=${() => tell("next-call", order)}>${label}</button>`,
      )}
    </div>
    ${state.orders.map((order) => html`<p>${JSON.stringify(order)}</p>`)}
  </section>`;
