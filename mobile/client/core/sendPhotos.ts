import { type FormAnswer, isAccepted, postForm } from "../../shared/postForm";
import { WebTransException } from "../../shared/wire/WebTransException";
import { leaveIfNotLoggedIn, MyAsyncCallbackEverywhere } from "./MyAsyncCallback";
import * as MySession from "./MySession";
import { getPerson, isPresent } from "./session/person";
import * as MessageDialog from "./ui/MessageDialog";
import * as DateUtil from "./util/DateUtil";
import { getServerUrl } from "./util/FieldCheck";

const times = new WeakMap<object, string>();

/**
 * When something was first sent, as the server reads it. By that it knows a report again that comes once more because its
 * answer got lost.
 */
export function firstSent(report: object) {
  const time = times.get(report) ?? DateUtil.format("yyyy-MM-dd HH:mm:ss", new Date());
  times.set(report, time);
  return time;
}

/** The boxes that stand for a form on its way, by user and path. */
const onTheWay = new Map<string, (() => void)[]>();

/**
 * Posts a form with photos behind a box with that text. The answer counts wherever the user is by then; it comes within five
 * minutes, or counts as a failure. Photos take their time, and the back key closes the box: who sends again before the
 * answer has come gets the box back, but nothing is sent twice. A failure brings the server's answer, if there was one.
 * A form that is a function is still to be filled in; that can fail, too. Where several forms of a path can be on their way
 * at once, `no` tells them apart.
 */
export function sendPhotos(
  path: string,
  form: object | (() => Promise<object>),
  text: string,
  onAccepted: (answer: FormAnswer) => void,
  onFailure: (answer?: FormAnswer) => void,
  no = 0,
) {
  MessageDialog.progress(text);
  const name = `${MySession.sessionNo} ${path} ${no}`;
  const boxes = onTheWay.get(name);
  if (boxes) {
    boxes.push(MessageDialog.closerOfPresentBox());
    return;
  }
  const laterBoxes: (() => void)[] = [];
  onTheWay.set(name, laterBoxes);
  const callback = new MyAsyncCallbackEverywhere<FormAnswer | undefined>(
    (answer) => {
      if (answer && isAccepted(answer)) onAccepted(answer);
      else if (!leaveIfNotLoggedIn(answer && new WebTransException(answer.code, null))) onFailure(answer);
    },
    () => onFailure(),
  );
  const sender = getPerson();
  Promise.resolve(typeof form === "function" ? form() : form)
    .then((form) => {
      // The server would take it as a form of who is logged in by now
      if (!isPresent(sender)) throw new Error("The sender has logged out");
      return postForm(getServerUrl(path), form);
    })
    .finally(() => {
      onTheWay.delete(name);
      for (const close of laterBoxes) close();
    })
    .then(callback.onSuccess, callback.onFailure);
}
