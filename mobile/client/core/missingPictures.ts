import * as MyPhoneHandlerManager from "./MyPhoneHandlerManager";

export const watch = () => addEventListener("error", onMissingPicture, true);

/** What the missing network keeps from a screen leaves its place empty, and comes when that is back. */
function onMissingPicture({ target }: Event) {
  if (!(target instanceof HTMLImageElement)) return;
  if (!MyPhoneHandlerManager.isOnline) target.style.visibility = "hidden";
  const forget = MyPhoneHandlerManager.addOnlineHandler(() => {
    forget();
    if (!target.isConnected) return;
    target.style.visibility = "";
    target.src += ""; // loads again
  });
}
