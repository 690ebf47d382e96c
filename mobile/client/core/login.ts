import type { UUser } from "../../shared/model/UUser";
import * as GestureLock from "./GestureLock";
import * as Md5 from "./Md5";
import { MyAsyncCallback, MyAsyncCallbackWithoutMessage } from "./MyAsyncCallback";
import * as MyRPC from "./MyRPC";
import * as MySession from "./MySession";
import { breakOff, HalfAnswer } from "./rpc/RemoteServiceStub";

interface Options {
  /** What opens an account that was registered just now. */
  key?: string | null;
  /** For a screen that has words of its own. */
  onFailure?: (failure: unknown) => void;
}

/** Logs somebody in, who is the app's user from the answer on, also where he has left the screen. */
export function login(
  phoneNo: string,
  password: string,
  onSuccess: (user: UUser) => void,
  { key = null, onFailure }: Options = {},
) {
  const begunAt = GestureLock.timesDue;
  const take = (user: UUser | null) => {
    if (!user) return;
    GestureLock.settle(begunAt);
    const isOther = user.userId !== MySession.getUserId();
    MySession.setUser(user);
    if (isOther) forgetFormerUser(user);
    onSuccess(user);
  };
  const digest = Md5.hex(password).toUpperCase();
  const answer = new MyAsyncCallback(take, onFailure, { bringsUser: true });
  MyRPC.getUserRemoteService().login(phoneNo, digest, key, {
    onSuccess: answer.onSuccess,
    onFailure(failure) {
      if (failure instanceof HalfAnswer) endUnknownSession();
      answer.onFailure(failure);
    },
  });
}

/** Somebody begins anew. A login that is still on its way would take the place of what he does. */
export function giveUpLogin() {
  if (breakOff("login")) endUnknownSession();
}

/** The phone can hold the key to a session of which the app knows nothing: then the server takes the next user for another. */
function endUnknownSession() {
  if (!MySession.user) MyRPC.getUserRemoteService().unLogin(new MyAsyncCallbackWithoutMessage());
}

/** The phone is another one's now: its next start doesn't look for the former user. */
function forgetFormerUser(user: UUser) {
  const stored = MySession.loadLocalUserInfo();
  const isSame = stored?.phoneno === user.phoneNo && MySession.isRemembered(user);
  if (stored && !isSame) MySession.saveLocalUserInfo(Object.assign(stored, { pwkey: null }));
}
