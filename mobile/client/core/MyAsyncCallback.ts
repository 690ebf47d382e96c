import type { SimplePlace } from "../../../sdk/SimplePlace";
import { bindToScreen, isScreenGone, isSilent } from "../../../sdk/screenBound";
import { MyTransCode } from "../../shared/model/MyTransCode";
import { IncompatibleServiceException } from "../../shared/wire/IncompatibleServiceException";
import { SerializationException } from "../../shared/wire/SerializationException";
import { WebTransException } from "../../shared/wire/WebTransException";
import { numberCall } from "./callOrder";
import * as MyFactoryImpl from "./MyFactoryImpl";
import * as MyPhoneHandlerManager from "./MyPhoneHandlerManager";
import * as MySession from "./MySession";
import { HomePlace, UserPlace } from "./places";
import { type AsyncCallback, isBrokenOff } from "./rpc/RemoteServiceStub";
import { premature } from "./rpc/unanswered";
import * as MessageDialog from "./ui/MessageDialog";

/**
 * What nearly every remote call is given: a step for its success and, where the screen has words of its own for it, one for its
 * failure. Otherwise the user is told what went wrong. If the server has ended his login, the page before it opens, always.
 *
 * - **The box.** A progress box or loading panel that is open when this is made closes before either step runs. So show the
 *   box first, then call. A question stays open.
 * - **The user has left the screen.** The success step still runs, to store what came, but shows nothing, opens nothing and
 *   calls nobody (see `screenBound`). He doesn't hear of a failure.
 * - **He has also logged out since, or somebody else has logged in.** Then neither step runs, unless the answer `bringsUser`, as
 *   that of a login does.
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
    const asAnswer = numberCall();
    const bind = <V>(step: (value: V) => void) =>
      bindToScreen(
        (value: V) => {
          closeBox();
          if (!isScreenGone() || bringsUser || session === MySession.sessionNo) asAnswer(() => step(value));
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

/** Shows its messages also when the user has left the screen: that a report was accepted, for example. */
export class MyAsyncCallbackEverywhere<T> extends MyAsyncCallback<T> {
  constructor(success: (result: T) => void, failure?: (failure: unknown) => void) {
    super(success, failure, { everywhere: true });
  }
}

/** For calls that the user hasn't asked for. They belong to no screen, and only the end of his login shows. */
export class MyAsyncCallbackWithoutMessage<T> implements AsyncCallback<T> {
  readonly onSuccess: (result: T) => void;
  private readonly failure: (failure: unknown) => void;
  private readonly session = MySession.sessionNo;

  constructor(onSuccess: (result: T) => void = () => {}, failure: (failure: unknown) => void = () => {}) {
    const asAnswer = numberCall();
    this.onSuccess = (result) => asAnswer(() => onSuccess(result));
    this.failure = failure;
  }

  onFailure(failure: unknown) {
    // An old call's failure says nothing about a login that came after it
    if (this.session === MySession.sessionNo) leaveIfNotLoggedIn(failure);
    this.failure(failure);
  }
}

/** Tells the user what went wrong. If the server has ended his login, it opens the page before the login instead. */
export function reportFailure(failure: unknown, message = getFailureMessage(failure)) {
  const isUnasked = isBrokenOff(failure) || premature.has(failure as object);
  if (!isUnasked && !leaveIfNotLoggedIn(failure)) MessageDialog.alert(message);
}

/** The same, but silent without a network: the user knows that already. */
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

/** Whether the failure says that the server has ended the login. */
export const isLoginOver = (failure: unknown) =>
  failure instanceof WebTransException && failure.code?.toUpperCase() === MyTransCode.未登录.code;

/** Logs the user out of the app if the server has ended his login, and answers whether that was so. */
export function leaveIfNotLoggedIn(failure: unknown) {
  const isOver = isLoginOver(failure);
  if (isOver) leaveAsGuest();
  return isOver;
}

/**
 * The same, but first tells the user in the server's words; his OK opens the login, or another place. If he has left the
 * screen that made the call, it tells him nothing.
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

export function leaveAsGuest(next: SimplePlace = new HomePlace("SetupPreLoginView")) {
  MySession.setUser(undefined);
  setTimeout(() => MyFactoryImpl.goTo(next));
}
