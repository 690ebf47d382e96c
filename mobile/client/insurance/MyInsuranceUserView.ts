import type { SimplePlace } from "../../../sdk/SimplePlace";
import type { Insureuser } from "../../shared/model/insurance/Insureuser";
import * as LoginEvent from "../core/LoginEvent";
import * as MyPhoneHandlerManager from "../core/MyPhoneHandlerManager";
import * as MySession from "../core/MySession";
import { UserPlace } from "../core/places";
import { Asked } from "../core/ui/Asked";
import { PhoneView } from "../core/ui/PhoneView";
import * as Toast from "../core/ui/Toast";
import { needInsureUser } from "./boundManager";

/** The base of the insurance screens. They know the manager whom the user has bound, as soon as the server has said it. */
export abstract class MyInsuranceUserView extends PhoneView {
  override readonly instead: SimplePlace | undefined = MySession.user ? undefined : new UserPlace("SetupLoginView");
  /** The manager whom the user has bound; null for none. What the session knows is there at once, also without a network. */
  protected readonly bound = new Asked<Insureuser | null>(this, needInsureUser, {
    take: (manager) => this.takeBound(manager),
    onFailure: () => MyPhoneHandlerManager.isOnline && Toast.show("网络不给力", 2000),
  });

  override init() {
    // A new login of the same user forgets him
    this.own(LoginEvent.on(() => MySession.user && this.bound.ask()));
    this.own(MySession.insureUserChange.on(() => this.bound.ask()));
    this.bound.ask();
  }

  /** For `instead`: a guest logs in first, and who comes without what the screen shows goes to the place. */
  protected insteadWithout(shown: unknown, place: SimplePlace) {
    if (!MySession.user) return new UserPlace("SetupLoginView");
    return shown === undefined ? place : undefined;
  }

  /** Hears each time who it is, before the screen is drawn. */
  protected takeBound(_manager: Insureuser | null) {}
}
