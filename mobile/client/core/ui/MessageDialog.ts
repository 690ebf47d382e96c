// The one dialog of the app: loading panel, progress box, alert and confirm. Showing one replaces the one before.
import "../../resources/kit/dialog.css";
import { html, render, type TemplateResult } from "lit-html";
import { picture } from "../../resources/picture";
import { coverPage } from "./coverPage";

/** Plain text, from wherever it comes; a template where the app's own words have bold parts or links. */
type Message = string | TemplateResult;

interface Button {
  label: string;
  onTap?: (() => void) | undefined;
}

let root: HTMLElement | undefined;
let release: (() => void) | undefined;

/** Covers the screen below its header while the server is asked for the content. */
export function loading() {
  const panel = html`
    <div class="messagedialogroot" role="status">
      <img src=${picture("images/2.0/loading.gif")} width="40" height="40" alt="" />
      <div>努力加载中...</div>
    </div>`;
  show(panel, { wholly: false });
}

/** A small box with a spinner. Whoever shows it hides it. */
export function progress(message: Message) {
  show(html`
    <div class="Shadow"></div>
    <div class="minimessagedialog_infoPanel" role="status">
      <div class="ui-progress"><i class="load2"></i><span>${message}</span></div>
    </div>`);
}

/** A message with one button. */
export function alert(message: Message, onOk?: () => void, { ok = "确定" } = {}) {
  ask(message, [{ label: ok, onTap: onOk }]);
}

/** A question with two buttons. The back key closes it without an answer. */
export function confirm(
  message: Message,
  onOk: () => void,
  { ok = "确定", cancel = "取消", onCancel }: { ok?: string; cancel?: string; onCancel?: () => void } = {},
) {
  ask(message, [
    { label: cancel, onTap: onCancel },
    { label: ok, onTap: onOk },
  ]);
}

export function hide() {
  release?.();
  release = undefined;
  root?.remove();
}

function ask(message: Message, buttons: Button[]) {
  // Hidden first, so that what the handler itself puts up stays
  const tap = (button: Button) => {
    hide();
    button.onTap?.();
  };
  show(html`
    <div class="Shadow"></div>
    <div class="ui-dialog" role="alertdialog" aria-modal="true" aria-labelledby="dialog-message" tabindex="-1">
      <div class="ui-dialog_text" id="dialog-message">${message}</div>
      <div class="ui-dialog_row">
        ${buttons.map(
          (button, i) => html`
            <button type="button" class=${i < buttons.length - 1 ? "dialog_cancelBtn" : "dialog_okBtn"}
              @click=${() => tap(button)}>${button.label}</button>`,
        )}
      </div>
    </div>`);
  root?.querySelector<HTMLElement>(".ui-dialog")?.focus();
}

function show(content: TemplateResult, reach?: { wholly: boolean }) {
  hide();
  root ??= document.createElement("div");
  render(content, root);
  document.body.append(root);
  release = coverPage(hide, reach);
}
