import { MyTransCode } from "../../shared/model/MyTransCode";
import { IncompatibleServiceException } from "../../shared/wire/IncompatibleServiceException";
import { SerializationException } from "../../shared/wire/SerializationException";
import { WebTransException } from "../../shared/wire/WebTransException";
import * as MyFactoryImpl from "./MyFactoryImpl";
import * as MyPhoneHandlerManager from "./MyPhoneHandlerManager";
import * as MySession from "./MySession";
import { HomePlace } from "./places";
import type { AsyncCallback } from "./rpc/RemoteServiceStub";
import * as MessageDialog from "./ui/MessageDialog";

/**
 * What nearly every remote call is given. It hides the dialog before either step, so a step may show its own; a
 * failure is told to the user unless the screen has words of its own for it.
 */
export class MyAsyncCallback<T> implements AsyncCallback<T> {
  private readonly success: (result: T) => void;
  private readonly failure: (failure: unknown) => void;

  constructor(success: (result: T) => void, failure: (failure: unknown) => void = reportFailure) {
    this.success = success;
    this.failure = failure;
  }

  onSuccess(result: T) {
    MessageDialog.hide();
    this.success(result);
  }

  onFailure(failure: unknown) {
    MessageDialog.hide();
    this.failure(failure);
  }
}

/** For calls of which the user knows nothing. Only an expired login shows. */
export class MyAsyncCallbackWithoutMessage<T> implements AsyncCallback<T> {
  readonly onSuccess: (result: T) => void;
  private readonly failure: (failure: unknown) => void;

  constructor(onSuccess: (result: T) => void = () => {}, failure: (failure: unknown) => void = () => {}) {
    this.onSuccess = onSuccess;
    this.failure = failure;
  }

  onFailure(failure: unknown) {
    leaveIfNotLoggedIn(failure);
    this.failure(failure);
  }
}

/** Shows what went wrong; after an expired login it leads to the page before the login instead. */
export function reportFailure(failure: unknown) {
  if (!leaveIfNotLoggedIn(failure)) MessageDialog.alert(getFailureMessage(failure));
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

/** Ends the session in the app when the server has ended its own, and answers whether that is so. */
export function leaveIfNotLoggedIn(failure: unknown) {
  const isOver = failure instanceof WebTransException && failure.code?.toUpperCase() === MyTransCode.未登录.code;
  if (isOver) leaveAsGuest();
  return isOver;
}

export function leaveAsGuest() {
  MySession.setUser(undefined);
  setTimeout(() => MyFactoryImpl.goTo(new HomePlace("SetupPreLoginView")));
}
