import "../../resources/kit/article.css";
import "../../resources/kit/list.css";
import { html } from "lit-html";
import { keyed } from "lit-html/directives/keyed.js";
import { cleanHtml } from "./cleanHtml";

/** A question that opens to its answer; several stand in a `ui-group`. Both texts may carry markup. */
export const render = (question: string | null, answer: string | null) =>
  // Or the next question in its place would be open from the start
  keyed(
    question,
    html`
      <details class="ui-question">
        <summary class="ui-row"><span>${cleanHtml(question)}</span><i class="icon_arrow"></i></summary>
        <div class="ui-article">${cleanHtml(answer)}</div>
      </details>`,
  );
