import * as MyAsyncCallback from "./MyAsyncCallback";
import * as MyRPC from "./MyRPC";
import * as MySession from "./MySession";

/**
 * Takes the user of the server's session into the app's, and answers whether there is one. A guest is only who the server
 * says is one: a lost connection logs nobody out. Nor does an answer that comes after somebody else has logged in or out.
 */
export const askForUser = () =>
  new Promise<boolean>((resolve) => {
    const before = MySession.user;
    MyRPC.getUserRemoteService().current({
      onSuccess(user) {
        resolve(user !== null);
        if (MySession.user !== before) return;
        if (user) MySession.setUser(user);
        else if (before) MyAsyncCallback.leaveAsGuest();
      },
      onFailure(failure) {
        resolve(false);
        if (before && MySession.user === before) MyAsyncCallback.leaveIfNotLoggedIn(failure);
      },
    });
  });
