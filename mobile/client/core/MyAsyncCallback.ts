import type { SimplePlace } from "../../../sdk/SimplePlace";
import { bindToScreen, isScreenGone, isSilent } from "../../../sdk/screenBound";
import { MyTransCode } from "../../shared/model/MyTransCode";
import { IncompatibleServiceException } from "../../shared/wire/IncompatibleServiceException";
import { SerializationException } from "../../shared/wire/SerializationException";
import { WebTransException } from "../../shared/wire/WebTransException";
import * as MyFactoryImpl from "./MyFactoryImpl";
import * as MyPhoneHandlerManager from "./MyPhoneHandlerManager";
import * as MySession from "./MySession";
import { HomePlace, UserPlace } from "./places";
import { type AsyncCallback, isBrokenOff } from "./rpc/RemoteServiceStub";
import * as MessageDialog from "./ui/MessageDialog";

/**
 * What nearly every remote call is given. It belongs to the screen on which it begins:
 * - It closes the loading panel or progress box that stands there now (so show that first), before either step, which may
 *   show its own. A question stays.
 * - Once the screen has gone, the success step still runs, to store what has come. Messages, ways and calls that it begins
 *   come to nothing, and so does a failure, save that an expired login leads out from everywhere.
 * - If somebody has logged in or out as well, the answer isn't for him and is dropped, unless it `bringsUser`.
 *
 * A failure is told to the user unless the screen has words of its own for it. An expired login leads out either way.
 */
export class MyAsyncCallback<T> implements AsyncCallback<T> {
  readonly onSuccess: (result: T) => void;
  readonly onFailure: (failure: unknown) => void;

  constructor(
    success: (result: T) => void,
    failure: (failure: unknown) => void = reportFailure,
    { everywhere = false, bringsUser = false, closeBox = MessageDialog.closerOfPresentBox() } = {},
  ) {
    const session = MySession.sessionNo;
    const bind = <V>(step: (value: V) => void) =>
      bindToScreen(
        (value: V) => {
          closeBox();
          if (!isScreenGone() || bringsUser || session === MySession.sessionNo) step(value);
        },
        { everywhere },
      );
    this.onSuccess = bind(success);
    this.onFailure = bind((reason: unknown) => {
      failure(reason);
      if (isLoginOver(reason) && MySession.user) leaveAsGuest();
    });
  }
}

/** For what the user must hear wherever he is by then: a report was accepted, his number has an account already. */
export class MyAsyncCallbackEverywhere<T> extends MyAsyncCallback<T> {
  constructor(success: (result: T) => void, failure?: (failure: unknown) => void) {
    super(success, failure, { everywhere: true });
  }
}

/** For calls of which the user knows nothing; they belong to no screen. Only an expired login shows. */
export class MyAsyncCallbackWithoutMessage<T> implements AsyncCallback<T> {
  readonly onSuccess: (result: T) => void;
  private readonly failure: (failure: unknown) => void;
  private readonly session = MySession.sessionNo;

  constructor(onSuccess: (result: T) => void = () => {}, failure: (failure: unknown) => void = () => {}) {
    this.onSuccess = onSuccess;
    this.failure = failure;
  }

  onFailure(failure: unknown) {
    // Who has logged in since then stays
    if (this.session === MySession.sessionNo) leaveIfNotLoggedIn(failure);
    this.failure(failure);
  }
}

/** Shows what went wrong; after an expired login it leads to the page before the login instead. */
export function reportFailure(failure: unknown) {
  if (!isBrokenOff(failure) && !leaveIfNotLoggedIn(failure)) MessageDialog.alert(getFailureMessage(failure));
}

/** The same, but without a word when there is no network: the user knows that already. */
export function reportFailureUnlessOffline(failure: unknown) {
  if (MyPhoneHandlerManager.isOnline) reportFailure(failure);
}

export function getFailureMessage(failure: unknown) {
  if (!MyPhoneHandlerManager.isOnline) return MyTransCode.NotNetWork.message;
  if (failure instanceof WebTransException) return failure.message || "你的网络好像有点问题,请重试!";
  if (failure instanceof SerializationException || failure instanceof IncompatibleServiceException)
    return MyTransCode.NotBeDeserialized.message;
  return (failure instanceof Error ? MyTransCode.Exception : MyTransCode.Throwable).message;
}

/** Whether the server has ended the session. */
export const isLoginOver = (failure: unknown) =>
  failure instanceof WebTransException && failure.code?.toUpperCase() === MyTransCode.未登录.code;

/** Ends the session in the app when the server has ended its own, and answers whether that is so. */
export function leaveIfNotLoggedIn(failure: unknown) {
  const isOver = isLoginOver(failure);
  if (isOver) leaveAsGuest();
  return isOver;
}

/**
 * The same where the user hears of it: in the server's words, and his OK leads to the login or to another place. Who has
 * left the screen is led out without a word.
 */
export function tellIfNotLoggedIn(failure: unknown, next: SimplePlace = new UserPlace("SetupLoginView")) {
  if (isSilent()) return leaveIfNotLoggedIn(failure);
  const isOver = isLoginOver(failure);
  if (isOver) {
    MySession.setUser(undefined);
    MessageDialog.alert(getFailureMessage(failure), () => MyFactoryImpl.goTo(next));
  }
  return isOver;
}

export function leaveAsGuest() {
  MySession.setUser(undefined);
  setTimeout(() => MyFactoryImpl.goTo(new HomePlace("SetupPreLoginView")));
}
