import { html, nothing } from "lit-html";
import { shown, tell } from "../../../device/server";
import type desk from "../desk";

/** What residents have asked and no record can answer: here one is the officer. */
export default () => {
  const { questions = [] } = shown<typeof desk>();
  if (!questions.length) return nothing;
  return html`
    <section class="now">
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
            <div class="row">
              <input name="reply" aria-label="Reply" placeholder="Reply" required />
              <button>Send</button>
            </div>
          </form>`;
      })}
    </section>`;
};
