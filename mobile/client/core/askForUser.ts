import { WebTransException } from "../../shared/wire/WebTransException";
import * as MyAsyncCallback from "./MyAsyncCallback";
import * as MyRPC from "./MyRPC";
import * as MySession from "./MySession";

/**
 * Takes the user of the server's session into the app's, and answers whether there is one. A guest is only who the server
 * says is one: a lost connection logs nobody out, and fails here. Nor does an answer log out that comes after somebody else
 * has logged in.
 */
export const askForUser = () =>
  new Promise<boolean>((resolve, reject) => {
    const before = MySession.user;
    MyRPC.getUserRemoteService().current({
      onSuccess(user) {
        resolve(user !== null);
        if (MySession.user !== before) return;
        if (user) MySession.setUser(user);
        else if (before) MyAsyncCallback.leaveAsGuest();
      },
      onFailure(failure) {
        if (failure instanceof WebTransException) resolve(false);
        else reject(failure);
        if (before && MySession.user === before) MyAsyncCallback.leaveIfNotLoggedIn(failure);
      },
    });
  });
