import { randomUUID } from "node:crypto";
import { expect, test, vi } from "vitest";
import calls from "./areas/user/calls";
import { Caller } from "./Caller";
import { password } from "./people";

const { login, unLogin, current } = calls.methods as Required<typeof calls.methods>;

/** Calls from a browser with these cookies, which it answers with the ones that the browser has then. */
function callsFrom(cookies: string[]) {
  const caller = new Caller({ headers: { cookie: cookies.join("; ") } });
  const cookiesAfter = () => [...cookies, ...(caller.headers["Set-Cookie"] ?? []).map((one) => one.replace(/;.*/, ""))];
  return { caller, cookiesAfter };
}

test("each login has a session of its own, which ends by its own logout or by somebody else's login", async () => {
  const world = `traffic-world=${randomUUID()}`;
  const logIn = (cookies: string[], phoneNo: string, typed = password) => {
    const { caller, cookiesAfter } = callsFrom(cookies);
    try {
      login(caller, phoneNo, typed, null);
    } catch {}
    return cookiesAfter().slice(-1);
  };
  const who = (session: string[]) => {
    const { caller, cookiesAfter } = callsFrom([world, ...session]);
    const phoneNo = current(caller)?.phoneNo;
    // Only what begins a session names one
    expect(cookiesAfter()).toHaveLength(1 + session.length);
    return phoneNo;
  };
  const [lin, zhou] = [logIn([world], "13800010086"), logIn([world], "13800010001")];
  expect([who(lin), who(zhou), who([])]).toEqual(["13800010086", "13800010001", undefined]);

  const again = logIn([world, ...lin], "13800010086");
  unLogin(callsFrom([world, ...lin]).caller);
  expect([who(lin), who(again), who(zhou)]).toEqual([undefined, "13800010086", "13800010001"]);

  // One logout is enough for all that this phone has logged in since, and for no other phone
  const [other, last] = [logIn([world], "13800010086"), logIn([world, ...again], "13800010086")];
  expect([who(again), who(last)]).toEqual(["13800010086", "13800010086"]);
  unLogin(callsFrom([world, ...last]).caller);
  expect([who(again), who(last), who(other)]).toEqual([undefined, undefined, "13800010086"]);

  logIn([world, ...other], "13800010001", "wrong");
  await Promise.resolve();
  expect([who(other), who(zhou)]).toEqual([undefined, "13800010001"]);

  vi.useFakeTimers({ now: Date.now() + 366 * 24 * 60 * 60 * 1000 });
  expect(who(zhou)).toBeUndefined();
  vi.useRealTimers();
});
