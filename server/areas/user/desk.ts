import { UserStatus } from "../../../mobile/shared/model/UserStatus";
import type { UUser } from "../../../mobile/shared/model/UUser";
import { type Account, accountsOf, codesOf, findAccount, findUser } from "../../accounts";
import { desk } from "../../area";
import { send } from "../../messages";
import { findLicence, findVehicle } from "../../register";
import type { World } from "../../World";
import { captchasOf } from "./captcha";
import { licenceNotice } from "./licenceNotices";

/** Enough for the sample people and some who have registered since. */
const room = 40;

/** What forms ask of a resident, as the registers have it. */
const papersOf = (world: World, user: UUser, loggedIn: Account | undefined) => ({
  name: user.userName,
  phoneNo: user.phoneNo,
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
    people: ({ world, loggedIn }) =>
      [...accountsOf(world).keys()]
        .slice(0, room)
        .flatMap((userId) => papersOf(world, findUser(world, userId) as UUser, loggedIn)),
    codes: ({ world }) => [...codesOf(world)],
    captcha: ({ world, browser = "" }) => captchasOf(world).get(browser) ?? null,
  },
});
