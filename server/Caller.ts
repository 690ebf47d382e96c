import { randomUUID } from "node:crypto";
import type { IncomingMessage } from "node:http";
import { MyTransCode } from "../mobile/shared/model/MyTransCode";
import { WebTransException } from "../mobile/shared/wire/WebTransException";
import { type Account, accountsOf, loginsOf } from "./accounts";
import type { World } from "./World";
import { worldOf } from "./worlds";

const notLoggedIn = () => new WebTransException(MyTransCode.未登录.code, MyTransCode.未登录.message);

const year = 365 * 24 * 60 * 60;

/** Who calls, and the world in which it happens. */
export class Caller {
  readonly world: World;
  /** Names the browser; a new one has none before it logs in. */
  session: string | undefined;
  private found: Account | undefined;

  constructor({ headers }: IncomingMessage) {
    const cookie = (name: string) => new RegExp(`(?:^|; )${name}=([^;]+)`).exec(headers.cookie ?? "")?.[1];
    this.world = worldOf(cookie("traffic-world"));
    this.session = cookie("traffic-session");
  }

  /** The account that is logged in; none for a guest. */
  get loggedIn(): Account | undefined {
    const userId = loginsOf(this.world).get(this.session ?? "");
    if (this.found?.user.userId !== userId) {
      this.found = accountsOf(this.world).find(({ user }) => user.userId === userId);
    }
    return this.found;
  }

  /** The same for methods that are not for guests. */
  get account(): Account {
    const { loggedIn } = this;
    if (!loggedIn) throw notLoggedIn();
    return loggedIn;
  }

  /** The account as the app sees it. */
  get user() {
    return this.account.user;
  }

  /**
   * The same for methods that name their user, by id or phone number. In another tab somebody else may have logged in
   * since: what was meant for one must not reach the other.
   */
  userNamed(name: number | string | null) {
    const { userId, phoneNo } = this.user;
    if (name && ![String(userId), phoneNo].includes(String(name))) throw notLoggedIn();
    return this.user;
  }

  logIn({ user }: Account) {
    loginsOf(this.world).set(this.startSession(), user.userId as number);
  }

  logOut() {
    loginsOf(this.world).delete(this.session ?? "");
  }

  startSession() {
    this.session ??= randomUUID();
    return this.session;
  }

  /** Lets the browser know its session, also after it was closed. */
  get headers(): Record<string, string> {
    if (!this.session) return {};
    return { "Set-Cookie": `traffic-session=${this.session}; Path=/; Max-Age=${year}; HttpOnly; SameSite=Lax` };
  }
}
