import { UserStatus } from "../../../mobile/shared/model/UserStatus";
import { type Account, accountsOf, codesOf, findAccount } from "../../accounts";
import { desk } from "../../area";
import { send } from "../../messages";
import { password, samplePassword } from "../../people";
import { findLicence, findVehicle } from "../../register";
import type { World } from "../../World";
import { captchasOf } from "./captcha";
import { licenceNotice } from "./licenceNotices";

/** Enough for the sample people and some who have registered since. */
const room = 40;

/** What forms ask of a resident, as the registers have it. */
const papersOf = (world: World, { user, password: own }: Account, loggedIn: Account | undefined) => ({
  name: user.userName,
  phoneNo: user.phoneNo,
  /** Unless he has one of his own. */
  password: own === password ? samplePassword : undefined,
  isLoggedIn: user.userId === loggedIn?.user.userId,
  isVerified: user.status === UserStatus.实名,
  vehicles: user.cars.flatMap((saved) => findVehicle(world, saved) ?? []),
  licence: findLicence(world, user),
  cards: (user.cardInfos ?? []).map(({ bankName, cardNo }) => ({ bankName, cardNo })),
});

export default desk({
  news: { jszxx: ({ world, user }) => send(world, user, licenceNotice(90)) },
  switches: {
    /** Logs somebody in without a word from the app. */
    login(caller, { phoneNo }: { phoneNo: string }) {
      const account = findAccount(caller.world, phoneNo);
      if (!account) throw new Error(`${phoneNo} has no account`);
      caller.logIn(account);
    },
  },
  state: {
    people({ world, loggedIn }) {
      const accounts = accountsOf(world);
      const ids = [...accounts.keys()].slice(0, room);
      return ids.map((userId) => papersOf(world, accounts.get(userId) as Account, loggedIn));
    },
    codes: ({ world }) => [...codesOf(world)],
    captcha: ({ world, browser = "" }) => captchasOf(world).get(browser) ?? null,
  },
});
