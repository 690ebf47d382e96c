import { html } from "lit-html";
import type { Settings, StandIn } from "../standIn";

/** The settings of one kind. */
type Names<T> = { [K in keyof Settings]: Settings[K] extends T ? K : never }[keyof Settings];

/** What the user has entered or chosen. */
export const entered = (event: Event) => (event.target as HTMLInputElement).value;

export const toggle = (standIn: StandIn, name: Names<boolean>, label: string) => html`
  <label>
    ${label}
    <input type="checkbox" .checked=${standIn.settings[name]}
      @change=${() => standIn.set({ [name]: !standIn.settings[name] })} />
  </label>`;

export const amount = (standIn: StandIn, name: Names<number>, label: string) => html`
  <label>
    ${label}
    <input type="number" step="any" .value=${String(standIn.settings[name])}
      @change=${(event: Event) => standIn.set({ [name]: Number(entered(event)) })} />
  </label>`;

/** One of some values, each with its label. */
export const choice = <K extends keyof Settings>(
  standIn: StandIn,
  name: K,
  label: string,
  options: [value: Settings[K], label: string][],
) => html`
  <label>
    ${label}
    <select @change=${(event: Event) => standIn.set({ [name]: options[Number(entered(event))]?.[0] })}>
      ${options.map(
        ([value, text], i) => html`<option value=${i} ?selected=${value === standIn.settings[name]}>${text}</option>`,
      )}
    </select>
  </label>`;
