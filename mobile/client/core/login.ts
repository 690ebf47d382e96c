import type { UUser } from "../../shared/model/UUser";
import * as GestureLock from "./GestureLock";
import * as Md5 from "./Md5";
import { MyAsyncCallback } from "./MyAsyncCallback";
import * as MyRPC from "./MyRPC";
import * as MySession from "./MySession";

/**
 * Logs somebody in, who is the app's user from the answer on, also where he has left the screen. `key` is what opens an
 * account that was registered just now.
 */
export function login(phoneNo: string, password: string, onSuccess: (user: UUser) => void, key: string | null = null) {
  const take = (user: UUser | null) => {
    if (!user) return;
    if (user.userId !== MySession.getUserId()) changePlaces(user);
    MySession.setUser(user);
    onSuccess(user);
  };
  const digest = Md5.hex(password).toUpperCase();
  const answer = new MyAsyncCallback(take, undefined, { bringsUser: true });
  MyRPC.getUserRemoteService().login(phoneNo, digest, key, answer);
}

/** The phone is another one's now: his own lock is on, or none, and the next start doesn't look for the former user. */
function changePlaces({ phoneNo }: UUser) {
  GestureLock.restore(phoneNo ?? "");
  const stored = MySession.loadLocalUserInfo();
  if (stored && stored.phoneno !== phoneNo) MySession.saveLocalUserInfo(Object.assign(stored, { pwkey: null }));
}
