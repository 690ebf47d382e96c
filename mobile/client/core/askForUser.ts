import * as MyAsyncCallback from "./MyAsyncCallback";
import * as MyRPC from "./MyRPC";
import * as MySession from "./MySession";

/**
 * Takes the user of the server's session into the app's, and answers whether there is one. A guest is only who the server
 * says is one: a lost connection logs nobody out.
 */
export const askForUser = () =>
  new Promise<boolean>((resolve) => {
    MyRPC.getUserRemoteService().current({
      onSuccess(user) {
        MySession.setUser(user ?? undefined);
        resolve(user !== null);
      },
      onFailure(failure) {
        if (MySession.user && MyAsyncCallback.isNotLoggedIn(failure)) MySession.setUser(undefined);
        resolve(false);
      },
    });
  });
