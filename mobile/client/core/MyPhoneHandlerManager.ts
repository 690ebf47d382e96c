// Whoever wants to hear of the phone's back key, its network or the background adds a handler here. `answerPhone` calls them.

export type Handler = () => void;

export const handlers = {
  /** Dialogs and sheets: each gets one press of the back key and is gone. */
  onceBack: [] as Handler[],
  /** Screens: the newest gets every press. */
  back: [] as Handler[],
  /** Pop-ups that close before the lock covers the screen. */
  resume: [] as Handler[],
  offline: [] as Handler[],
  online: [] as Handler[],
  pause: [] as Handler[],
  /** What shows something for today. */
  newDay: [] as Handler[],
  /** What may no longer be true after a while in the background. */
  return: [] as Handler[],
};

const adder = (list: Handler[]) => (handler: Handler) => {
  list.push(handler);
  return () => {
    const at = list.lastIndexOf(handler);
    if (at >= 0) list.splice(at, 1);
  };
};

// Each adds a handler and answers how to remove it
export const addOnceBackHandler = adder(handlers.onceBack);
export const addBackHandler = adder(handlers.back);
export const addResumeHandler = adder(handlers.resume);
export const addOfflineHandler = adder(handlers.offline);
export const addOnlineHandler = adder(handlers.online);
export const addPauseHandler = adder(handlers.pause);
export const addNewDayHandler = adder(handlers.newDay);
export const addReturnHandler = adder(handlers.return);

export let isOnline = true;
/** Whether the last silent login found a user. */
export let silentLoginResult = false;

export function setOnline(online: boolean) {
  isOnline = online;
}

export function setSilentLoginResult(isFound: boolean) {
  silentLoginResult = isFound;
}
