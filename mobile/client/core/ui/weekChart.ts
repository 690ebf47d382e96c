import "../../resources/kit/numbers.css";
import { html, nothing } from "lit-html";

interface Day {
  name: string;
  count: number;
}

/**
 * A number for each day as a bar, as high as it is among the others, and among those that aren't shown. The label says what
 * is counted and when.
 */
export function weekChart(label: string, days: readonly Day[], { unit = "", current = "", highestOther = 0 } = {}) {
  const highest = Math.max(1, highestOther, ...days.map(({ count }) => count));
  return html`
    <ol class="ui-week" aria-label=${label}>
      ${days.map(
        ({ name, count }) => html`
          <li style="--part: ${count / highest}" aria-current=${name === current ? "date" : nothing}>
            <b>${count}${unit}</b><i></i><span>${name}</span>
          </li>`,
      )}
    </ol>`;
}
