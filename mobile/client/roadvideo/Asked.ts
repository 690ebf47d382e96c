import { bindToScreen } from "../../../sdk/screenBound";
import { getFailureMessage, MyAsyncCallbackWithoutMessage } from "../core/MyAsyncCallback";
import * as MyPhoneHandlerManager from "../core/MyPhoneHandlerManager";
import type { AsyncCallback } from "../core/rpc/RemoteServiceStub";
import type { PhoneView } from "../core/ui/PhoneView";

/** Something that a screen needs from the server, without a box over it. What failed is asked again when the network returns. */
export class Asked<T> {
  /** What went wrong, for the screen to tell. */
  failure: string | undefined;
  private round = 0;
  private isWaiting = false;
  private readonly screen: PhoneView;
  private readonly call: (answer: AsyncCallback<T>) => void;
  private readonly take: (value: T) => void;
  private readonly onFailure: (failure: unknown) => void;

  constructor(
    screen: PhoneView,
    call: (answer: AsyncCallback<T>) => void,
    take: (value: T) => void,
    onFailure: (failure: unknown) => void = () => {},
  ) {
    this.screen = screen;
    this.call = call;
    this.take = take;
    this.onFailure = onFailure;
    screen.own(MyPhoneHandlerManager.addOnlineHandler(() => (this.isWaiting || this.failure) && this.ask()));
  }

  /** Only the answer to the newest question counts. */
  ask() {
    const round = ++this.round;
    const step = <V>(then: (value: V) => void) =>
      bindToScreen((value: V) => {
        if (round !== this.round) return;
        this.isWaiting = false;
        then(value);
        this.screen.update();
      });
    this.failure = undefined;
    this.isWaiting = true;
    this.screen.update();
    this.call(
      new MyAsyncCallbackWithoutMessage(
        step(this.take),
        step((failure: unknown) => {
          this.failure = getFailureMessage(failure);
          this.onFailure(failure);
        }),
      ),
    );
  }
}
