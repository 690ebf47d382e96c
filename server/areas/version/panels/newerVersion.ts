import { html } from "lit-html";
import { shown, tell } from "../../../device/server";
import type newerVersion from "../newerVersion";

/** Whether the app hears of a newer version of itself. */
export default () => {
  const { newerVersion: isOffered = false } = shown<typeof newerVersion>();
  const change = () => tell("offerVersion", isOffered ? {} : { address: location.origin });
  return html`
    <section>
      <h2>App</h2>
      <label>A newer version is out <input type="checkbox" .checked=${isOffered} @change=${change} /></label>
    </section>`;
};
