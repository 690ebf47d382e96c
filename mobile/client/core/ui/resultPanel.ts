import "../../resources/kit/pay.css";
import { html } from "lit-html";
import { inPhrases } from "./inPhrases";

const looks = { done: "", wait: "ui-result_wait", fail: "ui-result_fail" };

/** The end of a payment or report. No answer yet is "wait", never done or failed. */
export const resultPanel = (state: keyof typeof looks, title: string, text: unknown) => html`
  <div class="ui-result ${looks[state]}" role=${state === "fail" ? "alert" : "status"}>
    <h2>${inPhrases(title, 15)}</h2>
    ${text}
  </div>`;
