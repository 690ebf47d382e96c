import { codesOf, findAccount } from "../../accounts";
import { desk } from "../../area";
import { send } from "../../messages";
import { captchasOf } from "./captcha";
import { licenceNotice } from "./licenceNotices";

export default desk({
  news: { jszxx: ({ world, user }) => send(world, user, licenceNotice) },
  switches: {
    /** Logs somebody in without a word from the app. */
    login(caller, { phoneNo }: { phoneNo: string }) {
      const account = findAccount(caller.world, phoneNo);
      if (!account) throw new Error(`${phoneNo} has no account`);
      caller.logIn(account);
    },
  },
  state: {
    codes: ({ world }) => [...codesOf(world)],
    captcha: ({ world, session = "" }) => captchasOf(world).get(session) ?? null,
  },
});
