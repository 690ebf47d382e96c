import type { UUser } from "../../shared/model/UUser";
import { WebTransException } from "../../shared/wire/WebTransException";
import { numberCall } from "./callOrder";
import * as MyAsyncCallback from "./MyAsyncCallback";
import * as MyRPC from "./MyRPC";
import * as MySession from "./MySession";
import { isBrokenOff } from "./rpc/RemoteServiceStub";

/**
 * Takes the user of the server's session into the app's, and answers whether there is one. It opens the app only for whom the
 * phone expects: its present user, at a start the one whom it remembers. Anybody else has left the key to his session there
 * without having come in, and is logged out.
 *
 * A guest is only who the server says is one: a lost connection logs nobody out, and fails here. Nor does an answer log out
 * that comes after somebody else has logged in.
 */
export const askForUser = () =>
  new Promise<boolean>((resolve, reject) => {
    const before = MySession.user;
    const asAnswer = numberCall();
    const isExpected = (found: UUser) => (before ? found.userId === before.userId : MySession.isRemembered(found));
    MyRPC.getUserRemoteService().current({
      onSuccess(found) {
        if (MySession.user !== before) return resolve(found !== null);
        if (found && isExpected(found)) {
          if (before) {
            // What he has changed since the question stays
            asAnswer(() => MySession.updateUser(found));
          } else {
            MySession.setUser(found);
            MySession.rememberUser(found);
          }
          return resolve(true);
        }
        if (found) MyRPC.getUserRemoteService().unLogin(new MyAsyncCallback.MyAsyncCallbackWithoutMessage());
        if (before) MyAsyncCallback.leaveAsGuest();
        resolve(false);
      },
      onFailure(failure) {
        // Whoever logs in or out ends the search
        if (failure instanceof WebTransException || isBrokenOff(failure)) resolve(false);
        else reject(failure);
        if (before && MySession.user === before) MyAsyncCallback.leaveIfNotLoggedIn(failure);
      },
    });
  });
