// The sheet that slides up from below: wheels, short choices, pictures. It closes at a tap beside it, with the back key,
// before the lock comes, and when the screen is left.
import "../../resources/kit/sheet.css";
import { html, render } from "lit-html";
import { isSilent } from "../../../../sdk/screenBound";
import { coverPage } from "./coverPage";

let close: (() => void) | undefined;

/** Shows the content, one element, in place of the sheet before. The label is its name for screen readers. */
export function show(label: string, content: unknown) {
  if (isSilent()) return;
  hide();
  const sheet = document.createElement("div");
  sheet.className = "ui-sheet";
  sheet.role = "dialog";
  sheet.ariaModal = "true";
  sheet.ariaLabel = label;
  render(html`<button type="button" class="ui-close" aria-label="关闭" @click=${hide}></button>${content}`, sheet);

  const release = coverPage(hide);
  document.body.append(sheet);
  const wheel = sheet.querySelector<HTMLElement>("[tabindex]");
  (wheel ?? sheet.querySelector<HTMLElement>(".ui-close ~ * button"))?.focus();

  close = () => {
    release();
    sheet.inert = true;
    sheet.classList.add("ui-sheet_leaving");
    setTimeout(() => sheet.remove(), 240);
  };
}

export function hide() {
  close?.();
  close = undefined;
}
