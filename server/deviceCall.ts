// What the device page and the browser tests ask of the server, in plain JSON.
import type { IncomingMessage, ServerResponse } from "node:http";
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

export function answerDevice(request: IncomingMessage, response: ServerResponse, name: string, body: Buffer) {
  const caller = new Caller(request);
  const reply = (status: number, answer: unknown) =>
    response
      .writeHead(status, { "Content-Type": "application/json", "Cache-Control": "no-store", ...caller.headers })
      .end(JSON.stringify(answer));
  try {
    const turn = switches[name];
    if (turn) {
      turn(caller, JSON.parse(String(body)) as never);
      save();
    }
    reply(turn || name === "state" ? 200 : 404, describe(caller));
  } catch (error) {
    reply(400, String(error));
  }
}
