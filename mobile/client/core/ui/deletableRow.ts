import "../../resources/kit/list.css";
import { html } from "lit-html";
import { keyed } from "lit-html/directives/keyed.js";
import * as MessageDialog from "./MessageDialog";

/**
 * A row that opens to the left for "删除", asks whether that is meant, and then deletes. A tap closes it again. By its id it
 * is known from the next one, which would stand open in its place.
 */
export const deletableRow = (id: unknown, row: unknown, remove: () => void) =>
  keyed(
    id,
    html`
      <div class="ui-swipe" @click=${closer} @focusout=${close} @scroll=${letOpen}>
        ${row}<button type="button" class="ui-delete" @click=${() => MessageDialog.confirm("确定删除？", remove)}>删除</button>
      </div>`,
  );

const close = ({ currentTarget }: Event) => (currentTarget as HTMLElement).scrollTo({ left: 0, behavior: "smooth" });

const closer = {
  /** Before the row itself hears of it. */
  capture: true,
  handleEvent(event: Event) {
    const isOpen = (event.currentTarget as HTMLElement).scrollLeft > 0;
    if (!isOpen || (event.target as HTMLElement).closest(".ui-delete")) return;
    event.stopPropagation();
    close(event);
  },
};

/** Only an open row takes the finger that moves to the right; else that leads back to the screen before. */
function letOpen({ currentTarget }: Event) {
  const row = currentTarget as HTMLElement;
  row.classList.toggle("ui-swipe_open", row.scrollLeft > 0);
}
