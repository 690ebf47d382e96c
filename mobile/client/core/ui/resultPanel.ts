import "../../resources/kit/pay.css";
import { html } from "lit-html";

/** The end of a payment or report. No answer yet is "wait", never done or failed. */
export const resultPanel = (state: "done" | "wait" | "fail", title: string, text: unknown) => html`
  <div class="ui-result ui-result_${state}" role=${state === "fail" ? "alert" : "status"}>
    <h2>${title}</h2>
    ${text}
  </div>`;
