import { randomUUID } from "node:crypto";
import type { IncomingMessage } from "node:http";
import { MyTransCode } from "../mobile/shared/model/MyTransCode";
import { WebTransException } from "../mobile/shared/wire/WebTransException";
import { type Account, beginSession, endSession, findLoggedIn, isNamed, sessionLength } from "./accounts";
import type { World } from "./World";
import { begin, worldOf } from "./worlds";

const notLoggedIn = () => new WebTransException(MyTransCode.未登录.code, MyTransCode.未登录.message);

type Request = Pick<IncomingMessage, "headers"> & Partial<IncomingMessage>;

const cookieOf = ({ headers }: Request, name: string) =>
  new RegExp(`(?:^|; )${name}=([^;]+)`).exec(headers.cookie ?? "")?.[1];

/** Who calls, and the world in which it happens. */
export class Caller {
  readonly world: World;
  /** What a login has begun; no other call begins one. */
  session: string | undefined;
  /** Names the browser, whoever is logged in there. A new one has no name before it needs one. */
  browser: string | undefined;
  /** The address from which the call comes. */
  readonly network: string | undefined;
  /** When the phone has sent the call, by its own clock. */
  sentAt = Date.now();
  private readonly begun: string[] = [];

  /** Answers when the caller's city is there. */
  static async of(request: IncomingMessage) {
    await begin(cookieOf(request, "traffic-world"));
    return new Caller(request);
  }

  constructor(request: Request) {
    this.world = worldOf(cookieOf(request, "traffic-world"));
    this.session = cookieOf(request, "traffic-session");
    this.browser = cookieOf(request, "traffic-browser");
    this.network = request.socket?.remoteAddress;
  }

  /** The account that is logged in; none for a guest. */
  get loggedIn(): Account | undefined {
    return findLoggedIn(this.world, this.session);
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
    if (name && !isNamed(this.world, this.user, String(name))) throw notLoggedIn();
    return this.user;
  }

  /** Begins a session of its own: what is still on its way from the one before can't reach this user, nor end his login. */
  logIn(account: Account) {
    const former = this.session;
    this.session = this.begin("session");
    beginSession(this.world, this.session, account, former);
  }

  /** Ends the session in which the call was sent, and no later one. */
  logOut() {
    endSession(this.world, this.session);
  }

  /** For what takes several calls, also before a login. */
  nameBrowser() {
    this.browser ??= this.begin("browser");
    return this.browser;
  }

  private begin(what: "session" | "browser") {
    const id = randomUUID();
    this.begun.push(`traffic-${what}=${id}; Path=/; Max-Age=${sessionLength}; HttpOnly; SameSite=Lax`);
    return id;
  }

  /**
   * Lets the browser know what the call has begun, for a year. No other answer names a session: a late one would put the
   * browser back into it.
   */
  get headers(): Record<string, string[]> {
    return this.begun.length ? { "Set-Cookie": this.begun } : {};
  }
}
