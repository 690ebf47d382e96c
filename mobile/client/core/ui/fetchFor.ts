import { html } from "lit-html";
import * as MyPhoneHandlerManager from "../MyPhoneHandlerManager";
import { reloadIfOutdated } from "../reloadIfOutdated";
import type { PhoneView } from "./PhoneView";

const patience = 10_000;

/** Comes after the app's first picture. Until then there is only its text. */
export const loadFailurePanel = () =>
  import("./placeholders").then(
    ({ networkFailurePanel }) => networkFailurePanel,
    () => (retry: () => void, text?: string) =>
      html`
      <button type="button" class="ui-wait" @click=${retry}><span>${text}</span><span class="ui-link">重试</span></button>`,
  );

const waitingPanel = html`<div class="ui-wait" role="status" aria-label="努力加载中..."><i class="load2"></i></div>`;

/**
 * Fetches the code that a screen can't do without. What is to be drawn meanwhile says that it is on its way or, after ten
 * seconds or a failure, offers to try again; the network's return does that by itself. What comes late still comes; when
 * the user has left by then, there is no answer.
 */
export function fetchFor<T>(
  screen: PhoneView,
  load: () => Promise<T>,
  draw: (panel: unknown) => void,
  hasWaited = false,
) {
  return new Promise<T>((resolve) => {
    let tries = 0;
    let isOver = false;
    const end = () => {
      isOver = true;
    };
    const begin = async () => {
      const now = ++tries;
      const giveUp = async () => {
        const panel = await loadFailurePanel();
        if (!isOver && now === tries) draw(panel(tryAgain, "网络不给力,稍后再试试吧!"));
      };
      screen.after(hasWaited && now === 1 ? 0 : patience, giveUp);
      try {
        const code = await load();
        if (isOver) return;
        end();
        resolve(code);
      } catch (failure) {
        // Code that came half is whole by now, but only a new page takes it
        if (failure instanceof SyntaxError && now > 1) location.reload();
        await reloadIfOutdated();
        giveUp();
      }
    };
    const tryAgain = () => {
      if (isOver) return;
      draw(waitingPanel);
      begin();
    };
    screen.own(end);
    screen.own(MyPhoneHandlerManager.addOnlineHandler(tryAgain));
    draw(waitingPanel);
    begin();
  });
}
