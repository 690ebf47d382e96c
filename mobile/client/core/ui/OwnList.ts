import * as LoginEvent from "../LoginEvent";
import * as MySession from "../MySession";
import { Asked } from "./Asked";
import type { PhoneView } from "./PhoneView";

type Name = "vehicles" | "cardInfos";
type ListOf<N extends Name> = NonNullable<NonNullable<typeof MySession.user>[N]>;

/** The user's vehicles or cards on a screen: fetched where his account has come without them. Make it in `init()`. */
export class OwnList<N extends Name> {
  private readonly name: N;
  private readonly asked: Asked<unknown>;

  constructor(screen: PhoneView, name: N) {
    this.name = name;
    this.asked = new Asked(screen, (answer) => MySession.needUserList(name, answer));
    screen.own(LoginEvent.on((loggedIn) => loggedIn && this.asked.ask()));
    this.asked.ask();
  }

  /** Draws the list, or what stands there as long as nobody knows it. */
  draw(template: (list: ListOf<N>) => unknown) {
    const list = MySession.user?.[this.name] as ListOf<N> | null | undefined;
    return list ? template(list) : this.asked.draw(() => undefined, 2);
  }
}
