// The sheet that slides up from below: wheels, short choices, pictures. It closes at a tap beside it, with the back key,
// before the lock comes, and when the screen is left.
import "../../resources/kit/sheet.css";
import { html, render } from "lit-html";
import * as MyFactoryImpl from "../MyFactoryImpl";
import * as MyPhoneHandlerManager from "../MyPhoneHandlerManager";

let close: (() => void) | undefined;

/** Shows the content, one element, in place of the sheet before. The label is its name for screen readers. */
export function show(label: string, content: unknown) {
  hide();
  const sheet = document.createElement("div");
  sheet.className = "ui-sheet";
  sheet.role = "dialog";
  sheet.ariaModal = "true";
  sheet.ariaLabel = label;
  render(html`<button type="button" class="ui-close" aria-label="关闭" @click=${hide}></button>${content}`, sheet);

  const opener = document.activeElement;
  const page = document.querySelector("main");
  if (page) page.inert = true;
  document.body.append(sheet);
  const wheel = sheet.querySelector<HTMLElement>("[tabindex]");
  (wheel ?? sheet.querySelector<HTMLElement>(".ui-close ~ * button"))?.focus();

  const releases = [
    MyPhoneHandlerManager.addOnceBackHandler(hide),
    MyPhoneHandlerManager.addResumeHandler(hide),
    MyFactoryImpl.placeChange.on(hide),
  ];
  close = () => {
    for (const release of releases) release();
    if (page) page.inert = false;
    // A field would bring the keyboard back
    if (opener instanceof HTMLButtonElement) opener.focus();
    sheet.inert = true;
    sheet.classList.add("ui-sheet_leaving");
    setTimeout(() => sheet.remove(), 240);
  };
}

export function hide() {
  close?.();
  close = undefined;
}
