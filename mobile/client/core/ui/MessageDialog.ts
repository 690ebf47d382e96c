// The one dialog of the app: loading panel, progress box, alert and confirm. Showing one replaces the one before.

import { html, nothing, render, type TemplateResult } from "lit-html";
import { bindToScreen, isScreenGone, isSilent } from "../../../../sdk/screenBound";
import { picture } from "../../resources/picture";
import { coverPage } from "./coverPage";
import { inPhrases, loadDialogStyles } from "./dialogStyles";

/** Plain text, from wherever it comes; a template where the app's own words have bold parts or links. */
type Message = string | TemplateResult;

interface Button {
  label: string;
  onTap?: (() => void) | undefined;
}

let root: HTMLElement | undefined;
/** Gives back what the open box has taken; it also stands for that box. */
let release: (() => void) | undefined;
/** Whether that box only says that something is on its way. */
let isWaiting = false;
/** Hears that the open box has closed. */
let listener: (() => void) | undefined;
/** What is said on a screen that didn't ask waits here until no other box is open. */
const unsaid: (() => void)[] = [];
let turn: ReturnType<typeof setTimeout> | undefined;

/** Covers the screen below its header while the server is asked for the content. */
export function loading() {
  const panel = html`
    <div class="messagedialogroot" role="status">
      <img src=${picture("images/2.0/loading.gif")} width="40" height="40" alt="" />
      <div>努力加载中...</div>
    </div>`;
  if (!isScreenGone()) show(panel, { ground: "", wholly: false, waits: true });
}

/**
 * A small box with a spinner. It keeps taps away at once, but shows only when the answer takes its time. The back key closes
 * it, unless the user could then send the same once more, or something else, although the first counts, such as a payment
 * or a new password: that box is `held`.
 */
export function progress(message: Message, { held = false } = {}) {
  if (!isScreenGone()) show(progressBox(message), { ground: "Shadow Shadow_late", held, waits: true });
}

/** `onClose` comes after the button's own step, and also when the box goes without an answer: by the back key, say. */
interface Closing {
  onClose?: () => void;
}

/** A message with one button. */
export function alert(message: Message, onOk?: () => void, { ok = "确定", onClose }: { ok?: string } & Closing = {}) {
  ask(message, [{ label: ok, onTap: onOk }], onClose);
}

/** A message without buttons, which goes by itself. */
export function notice(message: Message, { ms = 2500, onClose }: { ms?: number } & Closing = {}) {
  ask(message, [], onClose, ms);
}

/** A question with two buttons. The back key closes it without an answer. */
export function confirm(
  message: Message,
  onOk: () => void,
  {
    ok = "确定",
    cancel = "取消",
    onCancel,
    onClose,
  }: { ok?: string; cancel?: string; onCancel?: () => void } & Closing = {},
) {
  const buttons = [
    { label: cancel, onTap: onCancel },
    { label: ok, onTap: onOk },
  ];
  ask(message, buttons, onClose);
}

/** A message that survives a change of screens: it comes when the next one stands there and no other box is open. */
export function announce(message: Message) {
  if (!isSilent()) sayLater(() => alert(message));
}

export function hide() {
  if (isScreenGone()) return; // What stands there now is another screen's
  release?.();
  release = undefined;
  if (listener) queueMicrotask(listener);
  listener = undefined;
  // A box that follows at once takes its place without a flicker
  queueMicrotask(() => release || root?.remove());
  sayNext();
}

/** Answers how to close the loading panel or progress box that is open now: no question, and none that comes later. */
export function closerOfPresentBox() {
  const box = isWaiting ? release : undefined;
  return () => {
    if (box && box === release) hide();
  };
}

function sayLater(say: () => void) {
  unsaid.push(say);
  sayNext();
}

function sayNext() {
  clearTimeout(turn);
  if (unsaid.length) turn = setTimeout(() => !release && unsaid.shift()?.(), 400);
}

function ask(message: Message, buttons: Button[], onClose?: () => void, ms?: number) {
  if (isSilent()) return;
  if (isScreenGone()) return sayLater(() => ask(message, buttons, onClose, ms));
  // Hidden first, so that what the handler itself puts up stays
  const tap = (button: Button) => {
    hide();
    button.onTap?.();
  };
  show(questionBox(message, buttons, tap));
  listener = onClose && bindToScreen(onClose);
  const own = release;
  if (ms) setTimeout(() => own === release && hide(), ms);
  root?.querySelector<HTMLElement>(".ui-dialog")?.focus();
}

// The bare boxes. The gesture lock shows them itself, for the dialog of the page that it covers is out of sight

export const progressBox = (message: Message) => html`
  <div class="minimessagedialog_infoPanel" role="status">
    <div class="ui-progress"><i class="load2"></i><span>${message}</span></div>
  </div>`;

export const questionBox = (message: Message, buttons: Button[], onTap: (button: Button) => void) => html`
  <div class="ui-dialogplace">
    <div class="ui-dialog" role="alertdialog" aria-modal="true" aria-labelledby="dialog-message" tabindex="-1">
      <div class="ui-dialog_text" id="dialog-message">${typeof message === "string" ? inPhrases(message, 15) : message}</div>
      <div class="ui-dialog_row" ?hidden=${!buttons.length}>
        ${buttons.map(
          (button, i) => html`
            <button type="button" class=${i < buttons.length - 1 ? "dialog_cancelBtn" : "dialog_okBtn"}
              @click=${() => onTap(button)}>${button.label}</button>`,
        )}
      </div>
    </div>
  </div>`;

/** The dark ground stays while one box follows another. */
function show(box: TemplateResult, { ground = "Shadow", wholly = true, held = false, waits = false } = {}) {
  loadDialogStyles();
  hide();
  root ??= document.createElement("div");
  render(html`${ground ? html`<div class=${ground}></div>` : nothing}${box}`, root);
  if (!root.isConnected) document.body.append(root);
  // The next screen hides it when it comes, and may have put up its own by then
  release = coverPage(hide, { wholly, held, onLeave: () => {} });
  isWaiting = waits;
}
