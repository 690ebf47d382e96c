import { findAccount } from "./accounts";
import { Caller } from "./Caller";

/**
 * A phone in the city of a test, with a browser of its own, as the functions of an area get it. It is its user's who is named;
 * else a guest's.
 */
export function openPhone(world: string, phoneNo?: string, browser = phoneNo) {
  const caller = new Caller({ headers: { cookie: `traffic-world=${world}; traffic-browser=${browser}` } });
  const account = phoneNo && findAccount(caller.world, phoneNo);
  if (account) caller.logIn(account);
  return caller;
}
