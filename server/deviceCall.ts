// What the device page and the browser tests ask of the server, in plain JSON.
import type { IncomingMessage, ServerResponse } from "node:http";
import { json } from "node:stream/consumers";
import { findAccount } from "./accounts";
import { Caller } from "./Caller";
import { toTimeText } from "./cityTime";
import { send } from "./messages";
import { type Order, ordersOf, placeOrder } from "./nextCall";
import { createCard, freshNews } from "./samples/news";
import { licenceNotice, otherNotices, restrictionNotice, violationNotice } from "./samples/notices";
import { createViolation } from "./samples/violations";
import { nextId } from "./World";
import { save, startAfresh } from "./worlds";

/** What can be switched, by the last part of the address. */
const switches: Record<string, (caller: Caller, wish: never) => void> = {
  "next-call": (caller, order: Order) => placeOrder(caller.startSession(), order),

  /** Logs somebody in without a word from the app. */
  login(caller, { phoneNo }: { phoneNo: string }) {
    const account = findAccount(caller.world, phoneNo);
    if (!account) throw new Error(`${phoneNo} has no account`);
    caller.logIn(account);
  },

  /** Something new in a service for the user who is logged in. */
  news({ world, user }, { service }: { service: string }) {
    const hphm = user.currentVehicle?.hphm ?? "";
    if (service === "clwz") {
      if (!hphm) throw new Error(`${user.userName} has no vehicle`);
      const violation = createViolation(hphm);
      world.violations.unshift(violation);
      send(world, user, violationNotice(violation));
    } else if (service === "jgxw_close") {
      world.news.unshift(createCard(nextId(world), ...freshNews, toTimeText()));
    } else {
      const notices = [restrictionNotice(hphm), licenceNotice, ...otherNotices];
      for (const notice of notices.filter((notice) => notice.service === service)) send(world, user, notice);
    }
  },

  "first-day": ({ world }) => startAfresh(world),
};

/** What the device page shows of the server. */
const describe = ({ world, session }: Caller) => ({ codes: [...world.codes], orders: ordersOf(session) });
export type ServerState = ReturnType<typeof describe>;

/** No other site may read the codes or turn a switch, not even under a name of its own that leads to this machine. */
function isFromHere({ headers }: IncomingMessage) {
  const { host = "", origin } = headers;
  return /^(127\.0\.0\.1|localhost)(:\d+)?$/.test(host) && (!origin || origin === `http://${host}`);
}

export async function answerDevice(request: IncomingMessage, response: ServerResponse, name: string) {
  if (!isFromHere(request)) {
    response.writeHead(403).end();
    return;
  }
  const caller = new Caller(request);
  const reply = (status: number, answer: unknown) =>
    response
      .writeHead(status, { "Content-Type": "application/json", "Cache-Control": "no-store", ...caller.headers })
      .end(JSON.stringify(answer));
  try {
    const turn = switches[name];
    if (turn) {
      turn(caller, (await json(request)) as never);
      save();
    }
    reply(turn || name === "state" ? 200 : 404, describe(caller));
  } catch (error) {
    reply(400, String(error));
  }
}
