import "../../resources/kit/list.css";
import { html } from "lit-html";
import * as MessageDialog from "./MessageDialog";

/** A row that opens to the left for "删除", asks whether that is meant, and then deletes. A tap closes it again. */
export const deletableRow = (row: unknown, remove: () => void) => html`
  <div class="ui-swipe" @click=${closer} @focusout=${close} @scroll=${letOpen}>
    ${row}<button type="button" class="ui-delete" @click=${() => MessageDialog.confirm("确定删除？", remove)}>删除</button>
  </div>`;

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
