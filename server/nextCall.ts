// What the device page or a test has ordered for the next call of a browser.

/** What happens to a call. Without more than a delay, it is answered as usual. */
export interface Order {
  /** The method that it waits for; any when left out. */
  method?: string;
  /** Seconds until the answer. */
  delay?: number;
  /** The server refuses, with a code and a text for the user. */
  refusal?: { code?: string; message?: string };
  /** The method answers this text, number, flag or null. */
  result?: string | number | boolean | null;
  /** Something else comes back. */
  reply?: { status: number; text: string };
  /** Nothing ever comes back. */
  silence?: true;
}

const orders = new Map<string, Order[]>();

/** What a browser has ordered and not met yet. */
export const ordersOf = (session = "") => orders.get(session) ?? [];

export const placeOrder = (session: string, order: Order) => orders.set(session, [...ordersOf(session), order]);

/** Takes the first order that fits the call; without one, it is an empty order. */
export function takeOrder(session: string | undefined, method: string): Order {
  const waiting = ordersOf(session);
  const index = waiting.findIndex((order) => !order.method || order.method === method);
  return waiting.splice(index, index < 0 ? 0 : 1)[0] ?? {};
}
