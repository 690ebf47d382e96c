import * as GestureLock from "./GestureLock";
import * as MySession from "./MySession";

/** Forgets the user, also for the next start; the phone number stays for the login. The caller tells the server. */
export function logout() {
  const stored = MySession.loadLocalUserInfo();
  if (stored) MySession.saveLocalUserInfo(Object.assign(stored, { pwkey: null }));
  GestureLock.clear();
  MySession.setUser(undefined);
}
