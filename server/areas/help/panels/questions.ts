import { html } from "lit-html";
import { shown, tell } from "../../../device/server";
import type desk from "../desk";

/** What residents have asked and no record can answer: here one is the officer. */
export default () => {
  const { questions = [] } = shown<typeof desk>();
  return html`
    <section>
      <h2>Questions</h2>
      ${questions.map(({ id, name, text }) => {
        const answer = (event: SubmitEvent) => {
          event.preventDefault();
          const form = event.target as HTMLFormElement;
          const reply = String(new FormData(form).get("reply")).trim();
          if (reply) tell("answerQuestion", { id, text: reply });
          form.reset();
        };
        return html`
          <form @submit=${answer}>
            <h3>${name}</h3>
            <p>${text}</p>
            <input name="reply" aria-label="Reply" placeholder="Reply" required />
            <button>Send</button>
          </form>`;
      })}
      ${questions.length ? "" : html`<p>None waiting</p>`}
    </section>`;
};
