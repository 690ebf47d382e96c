import { inTime } from "../../../platform/inTime";
import * as LoginEvent from "./LoginEvent";
import { setSilentLoginResult, silentLoginResult } from "./MyPhoneHandlerManager";
import * as MySession from "./MySession";
import { unanswered } from "./rpc/unanswered";

/** The server has not answered yet who is logged in. */
let isUserUnknown = false;

/** Asks the server who is still logged in, and answers whether it is somebody. What goes wrong is not worth a word. */
export async function silentLogin() {
  const answer = inTime(import("./askForUser"), 10_000).then(({ askForUser }) => askForUser());
  unanswered.add(answer); // Its call goes out only when the code is there
  try {
    setSilentLoginResult(await answer);
    isUserUnknown = false;
  } catch {
    setSilentLoginResult(false);
    isUserUnknown = true;
  }
  unanswered.delete(answer);
  return silentLoginResult;
}

/** After a start without an answer a remembered user stands before the login. That page leads him home if he is found. */
export function lookForUser() {
  if (isUserUnknown && !MySession.user) silentLogin();
}

// Whoever logs in or out by hand ends it, too
LoginEvent.on(() => {
  isUserUnknown = false;
});
