import "../../resources/kit/tabs.css";
import { html, nothing } from "lit-html";

/** Tabs above a list: one list or the other. */
export const tabs = (names: readonly string[], current: string, choose: (name: string) => void) => html`
  <div class="ui-tabs">
    ${names.map(
      (name) => html`
        <button type="button" aria-current=${name === current || nothing}
          @click=${({ currentTarget }: Event) => {
            (currentTarget as Element).scrollIntoView({ inline: "center", block: "nearest", behavior: "smooth" });
            choose(name);
          }}>${name}</button>`,
    )}
  </div>`;

/** Filters above a list: the same list with less in it. */
export const filters = (
  label: string,
  names: readonly string[],
  isChosen: (name: string) => boolean,
  choose: (name: string) => void,
) => html`
  <div class="ui-filters" role="group" aria-label=${label}>
    ${names.map(
      (name) =>
        html`<button type="button" aria-pressed=${isChosen(name)} @click=${() => choose(name)}>${name}</button>`,
    )}
  </div>`;
