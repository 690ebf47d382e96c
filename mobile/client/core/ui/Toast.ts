import { isSilent } from "../../../../sdk/screenBound";
import { inPhrases, loadDialogStyles } from "./dialogStyles";

let shown: HTMLElement | undefined;

/** Shows a short message in the middle of the display, in place of the one before; with 0 ms it stays. */
export function show(text: string, ms: number) {
  if (isSilent()) return;
  loadDialogStyles();
  shown?.remove();
  const toast = document.createElement("div");
  toast.className = "newToast";
  toast.role = "status";
  toast.append(...inPhrases(text, 9));
  document.body.append(toast);
  shown = toast;
  if (ms) setTimeout(() => toast.remove(), ms);
}
