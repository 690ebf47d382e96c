import "../resources/kit/form.css";
import "../resources/kit/list.css";
import "../traff/vehicles.css";
import { html, nothing } from "lit-html";
import type { UUser } from "../../shared/model/UUser";
import { UUserPushType } from "../../shared/model/UUserPushType";
import { WebTransException } from "../../shared/wire/WebTransException";
import * as LoginEvent from "../core/LoginEvent";
import { MyAsyncCallbackEverywhere } from "../core/MyAsyncCallback";
import { slot } from "../core/MyFactoryImpl";
import * as MyRPC from "../core/MyRPC";
import * as MySession from "../core/MySession";
import { UserPlace } from "../core/places";
import * as MessageDialog from "../core/ui/MessageDialog";
import { PhoneView } from "../core/ui/PhoneView";

/** A kind of reminder. */
export interface Reminder {
  code: string;
  /** Stands beside its switch. Without one it stays as it is. */
  label?: string;
  /** Changes together with this kind. */
  follows?: string;
}

/** The vehicle whose reminders are switched. */
export const remindedVehicle = slot<{ id: number | null; hphm: string | null }>("remindedVehicle", "untilHome");

const on = 0;
const off = 1;

/** Whose account may have other switches than the phone shows: the answer to a change got lost. The next account is sure. */
const unsure = new WeakSet<UUser>();

/** Switches for reminders, all on at first. What the user has changed is sent once, when he leaves. */
export abstract class ReminderView extends PhoneView {
  protected abstract readonly reminders: readonly Reminder[];
  /** What the reminders are about, where they are not for the whole account. */
  protected readonly vehicle: ReturnType<typeof remindedVehicle.get>;
  /** Stands above the switches. */
  protected readonly heading: unknown = "提醒";
  /** Whether the user hears that his changes are kept. */
  protected readonly tellsSuccess: boolean = false;
  override readonly instead = MySession.user ? undefined : new UserPlace("SetupLoginView");
  private readonly changes = new Map<string, boolean>();

  protected override content() {
    return html`
      <div class="ui-scroll ui-pad">
        <h2 class="car_head">${this.heading}</h2>
        <div class="ui-group">
          ${this.reminders.map(({ code, label }) => (label ? this.row(code, label) : nothing))}
        </div>
      </div>`;
  }

  override onLoad() {
    super.onLoad();
    // The answer to an earlier change
    this.own(LoginEvent.on(() => this.update()));
  }

  override onStop() {
    super.onStop();
    const { user } = MySession;
    const isChanged = [...this.changes].some(([code, isOn]) => isOn !== this.wasOn(code));
    if (user && (isChanged || unsure.has(user))) this.send(user);
  }

  private row(code: string, label: string) {
    return html`
      <label class="ui-row">
        ${label}
        <input type="checkbox" role="switch" class="ui-switch" .checked=${this.isOn(code)}
          @change=${({ target }: Event) => this.change(code, (target as HTMLInputElement).checked)} />
      </label>`;
  }

  private change(code: string, isOn: boolean) {
    for (const reminder of this.reminders)
      if (reminder.code === code || reminder.follows === code) this.changes.set(reminder.code, isOn);
  }

  private get infoId() {
    return this.vehicle?.id ?? 0;
  }

  private isOn(code: string) {
    return this.changes.get(code) ?? this.wasOn(code);
  }

  /** As the account has it. */
  private wasOn(code: string) {
    const known = MySession.user?.pushTypes?.findLast(
      ({ PushTypeId, InfoId }) => PushTypeId === code && InfoId === this.infoId,
    );
    return known?.Status !== off;
  }

  private send(user: UUser) {
    const choices = this.reminders.map(({ code }) =>
      UUserPushType.of({
        Id: 0,
        UserId: user.userId,
        Status: this.isOn(code) ? on : off,
        InfoId: this.infoId,
        PushTypeId: code,
      }),
    );
    const take = (answer: UUser | null) => {
      if (answer && MySession.updateUser(answer) && this.tellsSuccess) MessageDialog.alert("更改提醒成功...");
    };
    const fail = (failure: unknown) => {
      if (MySession.user && !(failure instanceof WebTransException)) unsure.add(MySession.user);
      const pushTypes = MySession.user?.pushTypes?.filter((type) => !choices.includes(type)) ?? null;
      MySession.changeUser({ pushTypes });
      MessageDialog.alert("更改提醒失败，请重试...");
    };
    const answer = new MyAsyncCallbackEverywhere(take, fail);
    // He may be back here before the answer, and what he changes then goes out with all that stands here
    MySession.changeUser({ pushTypes: [...(user.pushTypes ?? []), ...choices] });
    MyRPC.getUserRemoteService().modifyUserPush(choices, this.vehicle?.hphm ?? null, answer);
  }
}
