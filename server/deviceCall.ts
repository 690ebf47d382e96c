// What the device page and the browser tests ask of the server, in plain JSON.
import type { IncomingMessage, ServerResponse } from "node:http";
import { news, states, switches } from "./areas";
import { Caller } from "./Caller";
import { type Order, ordersOf, placeOrder } from "./nextCall";
import { startAfresh } from "./worlds";

// biome-ignore lint/suspicious/noExplicitAny: each says itself what it wants to be told
const ownSwitches: Record<string, (caller: Caller, wish: any) => void> = {
  "next-call": (caller, order: Order) => placeOrder(caller.nameBrowser(), order),

  /** Something new in a service for the user who is logged in. */
  news: (caller, { service }: { service: string }) => news.get(service)?.(caller),

  "first-day": ({ world }) => startAfresh(world),
};

/** What the device page shows of the server: the orders for its next calls, and what the areas have to show. */
export interface ServerState {
  orders: Order[];
  [name: string]: unknown;
}

const describe = (caller: Caller): ServerState => ({
  ...Object.fromEntries([...states].map(([name, show]) => [name, show(caller)])),
  orders: ordersOf(caller.browser),
});

export async function answerDevice(request: IncomingMessage, response: ServerResponse, name: string, body: Buffer) {
  const caller = await Caller.of(request);
  const reply = (status: number, answer: unknown) =>
    response
      .writeHead(status, { "Content-Type": "application/json", "Cache-Control": "no-store", ...caller.headers })
      .end(JSON.stringify(answer));
  try {
    const turn = ownSwitches[name] ?? switches.get(name);
    if (turn) caller.world.change(() => turn(caller, JSON.parse(String(body))));
    const isKnown = turn !== undefined || name === "state";
    reply(isKnown ? 200 : 404, describe(caller));
  } catch (error) {
    reply(400, String(error));
  }
}
