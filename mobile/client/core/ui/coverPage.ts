import { restTaps } from "../../../../platform/kit/restTaps";
import * as MyFactoryImpl from "../MyFactoryImpl";
import * as MyPhoneHandlerManager from "../MyPhoneHandlerManager";

/** What lies over the page, the newest last. */
const covers: { wholly: boolean }[] = [];

function decideReach() {
  const page = document.querySelector("main");
  if (page) page.inert = covers.at(-1)?.wholly ?? false;
}

/**
 * Opens the way for a pop-up over the page: the back key closes it unless it is held, and so do the lock before it comes
 * and a change of place, unless `onLeave` says what that does instead. The page is out of reach meanwhile, unless a part of
 * it stays in sight for use. Answers how to give the page back.
 */
export function coverPage(close: () => void, { wholly = true, held = false, onLeave = close } = {}) {
  restTaps();
  const opener = document.activeElement;
  const cover = { wholly };
  covers.push(cover);
  decideReach();
  const releases = [
    held ? MyPhoneHandlerManager.addBackHandler(() => {}) : MyPhoneHandlerManager.addOnceBackHandler(close),
    MyPhoneHandlerManager.addResumeHandler(close),
    MyFactoryImpl.placeChange.on(onLeave),
  ];
  return () => {
    for (const release of releases) release();
    // Below a photo there can still be the sheet from which it was opened
    if (covers.includes(cover)) covers.splice(covers.indexOf(cover), 1);
    decideReach();
    // Whoever taps twice to close it means nothing that lies below
    if (wholly) restTaps();
    // A field would bring the keyboard back
    if (opener instanceof HTMLButtonElement) opener.focus();
  };
}
