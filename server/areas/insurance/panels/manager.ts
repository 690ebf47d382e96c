import { html, nothing } from "lit-html";
import { shown, tell } from "../../../device/server";
import type desk from "../desk";

/** Here one is the insurance manager: reads what the user has written, and answers. */
export default () => {
  const { conversations = [] } = shown<typeof desk>();
  if (!conversations.length) return nothing;
  return html`
    <section>
      <h2>Insurance managers</h2>
      ${conversations.map(({ manager, name, messages }, i) => {
        const answer = (event: SubmitEvent) => {
          event.preventDefault();
          const form = event.target as HTMLFormElement;
          const text = String(new FormData(form).get("text")).trim();
          if (text) tell("writeAsManager", { manager, text });
          form.reset();
        };
        return html`
          <details ?open=${i === 0}>
            <summary>${name}</summary>
            ${messages.map(
              ({ id, from, text, picture, isWithdrawn }) => html`
                <p>
                  ${from === "user" ? "▸ " : ""}${picture && !isWithdrawn ? html`<a href=${picture} target="_blank">${text}</a>` : text}
                  ${from === "user" ? "" : isWithdrawn ? "(withdrawn)" : html`<button type="button" @click=${() => tell("withdrawMessage", { id })}>Withdraw</button>`}
                </p>`,
            )}
            <form class="row" @submit=${answer}>
              <input name="text" aria-label="Message" placeholder="Message" />
              <button>Send</button>
              <button type="button" @click=${() => tell("writeAsManager", { manager, picture: "保单" })}>Send a policy's picture</button>
            </form>
          </details>`;
      })}
    </section>`;
};
