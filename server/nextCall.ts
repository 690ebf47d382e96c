// What the device page or a test has ordered for the next call of a browser, or for the next form that it posts.
import type { ServerResponse } from "node:http";
import { setTimeout as wait } from "node:timers/promises";
import { WebTransException } from "../mobile/shared/wire/WebTransException";

/** What happens to a call. Without more than a delay, it is answered as usual. */
export interface Order {
  /** The method or the form's address that it waits for, "ssp/uploadData", or "film" for a kept one; any when left out. */
  method?: string;
  /** Seconds until the answer. */
  delay?: number;
  /** The server refuses, with a code and a text for the user. */
  refusal?: { code?: string; message?: string };
  /** The method answers this text, number, flag or null; a form's answer is an object. */
  result?: string | number | boolean | null | object;
  /** Something else comes back. */
  reply?: { status: number; text: string };
  /** Nothing ever comes back. */
  silence?: true;
  /** The server does what it was asked for, but its answer gets lost on the way. */
  lost?: true;
  /** The same, save that the answer breaks off after its head: the browser has its cookies by then. */
  broken?: true;
}

/** By the browser's name. */
const orders = new Map<string, Order[]>();

/** What a browser has ordered and not met yet. */
export const ordersOf = (browser = "") => orders.get(browser) ?? [];

export const placeOrder = (browser: string, order: Order) => orders.set(browser, [...ordersOf(browser), order]);

/** Takes the first order that fits the call, or only one that names it. Without one, it is an empty order. */
export function takeOrder(browser: string | undefined, method: string, mustName = false): Order {
  const waiting = ordersOf(browser);
  const index = waiting.findIndex((order) => (order.method ? order.method === method : !mustName));
  const [order = {}] = waiting.splice(index, index < 0 ? 0 : 1);
  if (!waiting.length) orders.delete(browser ?? "");
  return order;
}

/** Sends the head of an answer, and hangs up. */
export function breakOff(response: ServerResponse, headers: Record<string, string | string[]>) {
  response.writeHead(200, { ...headers, "Content-Length": 1 }).flushHeaders();
  response.socket?.end();
}

/** Waits, stays silent, refuses or sends something else, as ordered. When it gives false, the call is still to be answered. */
export async function meetOrder(
  { delay, silence, reply, refusal }: Order,
  send: (status: number, text: string) => unknown,
): Promise<boolean> {
  if (delay) await wait(delay * 1000);
  if (refusal) throw new WebTransException(refusal.code ?? null, refusal.message ?? null);
  if (reply) send(reply.status, reply.text);
  return Boolean(silence || reply);
}
