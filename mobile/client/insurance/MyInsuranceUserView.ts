import type { SimplePlace } from "../../../sdk/SimplePlace";
import { bindToScreen } from "../../../sdk/screenBound";
import * as LoginEvent from "../core/LoginEvent";
import { MyAsyncCallbackWithoutMessage } from "../core/MyAsyncCallback";
import * as MyPhoneHandlerManager from "../core/MyPhoneHandlerManager";
import * as MySession from "../core/MySession";
import { UserPlace } from "../core/places";
import { PhoneView } from "../core/ui/PhoneView";
import * as Toast from "../core/ui/Toast";

/**
 * Sees to it that `MySession.insureUser` is known while a screen shows, and tells the screen each time it has made sure.
 * Without a network that waits until it is back. Answers how to make sure once more.
 */
function watchManager(screen: PhoneView, onKnown: () => void) {
  const take = bindToScreen(onKnown);
  const fail = bindToScreen(() => MySession.user && Toast.show("网络不给力", 2000));
  const ask = () => {
    if (!MySession.user || !MyPhoneHandlerManager.isOnline) return;
    MySession.needInsureUser(new MyAsyncCallbackWithoutMessage(take, fail));
  };
  screen.own(MyPhoneHandlerManager.addOnlineHandler(ask));
  // A new login of the same user forgets him
  screen.own(LoginEvent.on(ask));
  ask();
  return ask;
}

/** The base of the insurance screens. They know the manager whom the user has bound, as soon as the server has said it. */
export abstract class MyInsuranceUserView extends PhoneView {
  override readonly instead: SimplePlace | undefined = MySession.user ? undefined : new UserPlace("SetupLoginView");

  override init() {
    this.askForManager = watchManager(this, () => this.onManager());
  }

  protected askForManager = () => {};

  /** `MySession.insureUser` is known, or another one. */
  protected onManager() {
    this.update();
  }
}
