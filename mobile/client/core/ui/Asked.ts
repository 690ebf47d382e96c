import { WebTransException } from "../../../shared/wire/WebTransException";
import { getFailureMessage, leaveIfNotLoggedIn, MyAsyncCallback } from "../MyAsyncCallback";
import * as MyPhoneHandlerManager from "../MyPhoneHandlerManager";
import type { AsyncCallback } from "../rpc/RemoteServiceStub";
import * as MessageDialog from "./MessageDialog";
import { waitingRows } from "./PagedList";
import type { PhoneView } from "./PhoneView";
import { networkFailurePanel, noDataPanel } from "./placeholders";

interface Options<T> {
  /** Takes what has come, before it is drawn. */
  take?(value: T): void;
  onFailure?(failure: unknown): void;
  /** Shows a box that stands over the screen until an answer comes. */
  box?(): void;
  /** In place of the failure's own words, unless there is no network. */
  failureText?: string;
  /** Whether the server's refusal is an answer, too, which stands there like an empty list. */
  takesRefusal?: boolean;
}

/**
 * Something that a screen needs from the server. What went wrong stands in its place, with the way to ask again; the network's
 * return does that by itself.
 */
export class Asked<T> {
  /** The newest answer. */
  value: T | undefined;
  /** What went wrong. */
  failure: string | undefined;
  isRefused = false;
  private isThere = false;
  private isWaiting = false;
  private round = 0;
  private readonly screen: PhoneView;
  private readonly call: (answer: AsyncCallback<T>) => void;
  private readonly options: Options<T>;

  constructor(screen: PhoneView, call: (answer: AsyncCallback<T>) => void, options: Options<T> = {}) {
    this.screen = screen;
    this.call = call;
    this.options = options;
    const askAgain = () => {
      const hasFailed = this.failure && !this.isRefused;
      if (this.isWaiting || hasFailed) this.ask();
    };
    screen.own(MyPhoneHandlerManager.addOnlineHandler(askAgain));
  }

  /** Only the answer to the newest question counts. */
  ask() {
    const { take, onFailure, box } = this.options;
    const round = ++this.round;
    const step =
      <V>(then: (value: V) => void) =>
      (value: V) => {
        if (round !== this.round) return;
        this.isWaiting = false;
        then(value);
        this.screen.update();
      };
    this.isThere = false;
    this.isWaiting = true;
    this.failure = undefined;
    this.isRefused = false;
    this.screen.update();
    box?.();
    // A box that the user's own step has put up stays
    const closeBox = box ? MessageDialog.closerOfPresentBox() : () => {};
    const succeed = step((value: T) => {
      this.isThere = true;
      this.value = value;
      take?.(value);
    });
    const fail = step((failure: unknown) => {
      this.showFailure(failure);
      onFailure?.(failure);
    });
    const failOrLeave = (failure: unknown) => leaveIfNotLoggedIn(failure) || fail(failure);
    this.call(new MyAsyncCallback(succeed, failOrLeave, { closeBox }));
  }

  /** The answer as `template` draws it, or what stands there without one: so many grey rows while it is on its way. */
  draw(template: (value: T) => unknown, rows?: number) {
    return this.failurePanel() ?? (this.isThere ? template(this.value as T) : waitingRows(rows));
  }

  /** For a screen that has something to show before it has the answer. */
  failurePanel() {
    if (this.failure === undefined) return;
    return this.isRefused ? noDataPanel(this.failure) : networkFailurePanel(() => this.ask(), this.failure);
  }

  private showFailure(failure: unknown) {
    const { failureText, takesRefusal = false } = this.options;
    this.isRefused = takesRefusal && failure instanceof WebTransException && !!failure.message;
    const ownWords = this.isRefused || !failureText || !MyPhoneHandlerManager.isOnline;
    this.failure = ownWords ? getFailureMessage(failure) : failureText;
  }
}
