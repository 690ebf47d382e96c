import { type FormAnswer, isAccepted, postForm } from "../../shared/postForm";
import { WebTransException } from "../../shared/wire/WebTransException";
import { leaveIfNotLoggedIn, MyAsyncCallbackEverywhere } from "./MyAsyncCallback";
import * as MySession from "./MySession";
import type { AsyncCallback } from "./rpc/RemoteServiceStub";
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

/** A form as it was submitted last. */
interface Submission {
  fillIn(): Promise<object>;
  callback: AsyncCallback<FormAnswer | undefined>;
}

/** Of the forms on their way, by user and path. */
const submissions = new Map<string, Submission>();

/**
 * Posts a form with photos behind a box with that text. The answer counts wherever the user is by then; it comes within five
 * minutes, or counts as a failure. Photos take their time, and the back key closes the box: who submits again before the
 * answer has come gets the box back. Nothing is sent twice, but what he has changed since then goes out after that answer,
 * and the next one counts in its place: the server knows the report again by its time. A failure brings the server's answer,
 * if there was one.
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
  const callback = new MyAsyncCallbackEverywhere<FormAnswer | undefined>(
    (answer) => {
      if (answer && isAccepted(answer)) onAccepted(answer);
      else if (!leaveIfNotLoggedIn(answer && new WebTransException(answer.code, null))) onFailure(answer);
    },
    () => onFailure(),
  );
  const name = `${MySession.sessionNo} ${path} ${no}`;
  const isUnderway = submissions.has(name);
  submissions.set(name, { fillIn: async () => (typeof form === "function" ? form() : form), callback });
  if (!isUnderway) post(name, getServerUrl(path));
}

/** Goes on until nothing has been submitted meanwhile. */
async function post(name: string, url: string) {
  const sender = getPerson();
  let sent: { form: object; answer: Promise<FormAnswer> } | undefined;
  const send = (form: object) => {
    if (sent && isSameForm(form, sent.form)) return sent.answer;
    // The server would take it as a form of who is logged in by now
    if (!isPresent(sender)) throw new Error("The sender has logged out");
    sent = { form, answer: postForm(url, form) };
    return sent.answer;
  };
  let last: Submission;
  let answer: Promise<FormAnswer>;
  do {
    last = submissions.get(name) as Submission;
    answer = last.fillIn().then(send);
    await answer.catch(() => {});
  } while (submissions.get(name) !== last);
  submissions.delete(name);
  answer.then(last.callback.onSuccess, last.callback.onFailure);
}

export const isSameForm = (one: object, other: object) =>
  Object.entries(one).every(([name, value]) => (other as Record<string, unknown>)[name] === value);
