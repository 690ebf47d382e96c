import "../../resources/kit/article.css";
import "../../resources/kit/list.css";
import { html } from "lit-html";
import { keyed } from "lit-html/directives/keyed.js";
import { cleanHtml } from "./cleanHtml";

/** For a screen that itself says which questions are open: it changes that when one is tapped, and draws them again. */
interface Held {
  isOpen: boolean;
  onTap: () => void;
}

/** A question that opens to its answer; several stand in a `ui-group`. Both texts may carry markup. */
export const render = (question: string | null, answer: string | null, held?: Held) => {
  const toggle = (event: Event) => {
    if (!held) return;
    event.preventDefault();
    held.onTap();
  };
  // Or the next question in its place would be open from the start
  return keyed(
    question,
    html`
      <details class="ui-question" ?open=${held?.isOpen ?? false}>
        <summary class="ui-row" @click=${toggle}><span>${cleanHtml(question)}</span><i class="icon_arrow"></i></summary>
        <div class="ui-article">${cleanHtml(answer)}</div>
      </details>`,
  );
};
