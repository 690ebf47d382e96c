import * as LoginEvent from "../LoginEvent";
import { getFailureMessage, leaveIfNotLoggedIn, MyAsyncCallback } from "../MyAsyncCallback";
import * as MyPhoneHandlerManager from "../MyPhoneHandlerManager";
import * as MySession from "../MySession";
import { networkFailurePanel } from "./FormatUtil";
import { waitingRows } from "./PagedList";
import type { PhoneView } from "./PhoneView";

type Name = "vehicles" | "cardInfos";
type ListOf<N extends Name> = NonNullable<NonNullable<typeof MySession.user>[N]>;

/** The user's vehicles or cards on a screen: fetched where his account has come without them. Make it in `init()`. */
export class OwnList<N extends Name> {
  private readonly screen: PhoneView;
  private readonly name: N;
  private failure: string | undefined;

  constructor(screen: PhoneView, name: N) {
    this.screen = screen;
    this.name = name;
    screen.own(LoginEvent.on((loggedIn) => loggedIn && this.load()));
    screen.own(MyPhoneHandlerManager.addOnlineHandler(() => this.failure && this.load()));
    this.load();
  }

  /** Draws the list, or what stands there as long as nobody knows it. */
  draw(template: (list: ListOf<N>) => unknown) {
    const list = MySession.user?.[this.name] as ListOf<N> | null | undefined;
    if (list) return template(list);
    return this.failure ? networkFailurePanel(() => this.load(), this.failure) : waitingRows(2);
  }

  private load() {
    this.failure = undefined;
    const fail = (failure: unknown) => {
      if (leaveIfNotLoggedIn(failure)) return;
      this.failure = getFailureMessage(failure);
      this.screen.update();
    };
    MySession.needUserList(this.name, new MyAsyncCallback(() => this.screen.update(), fail));
    this.screen.update();
  }
}
