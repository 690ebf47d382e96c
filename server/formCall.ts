// Posted forms, and what the app fetches by an address: pictures, sounds, films.
import type { IncomingMessage, ServerResponse } from "node:http";
import { setTimeout as wait } from "node:timers/promises";
import { WebTransException } from "../mobile/shared/wire/WebTransException";
import type { Download } from "./area";
import { allDownloads, allForms } from "./areas";
import { Caller } from "./Caller";
import { findFile } from "./files";
import { breakOff, meetOrder, type Order, takeOrder } from "./nextCall";

/** Answers a posted form in JSON, also when it is refused. */
export async function answerForm(request: IncomingMessage, response: ServerResponse, path: string, body: Buffer) {
  const caller = await Caller.of(request);
  const send = (status: number, answer: string) =>
    response.writeHead(status, { "Content-Type": "application/json; charset=utf-8", ...caller.headers }).end(answer);
  try {
    const order = takeOrder(caller.browser, path);
    if (await meetOrder(order, send)) return;
    const fields = readFields(body);
    if ("result" in order) return send(200, JSON.stringify(order.result));
    const answer = caller.world.change(() => JSON.stringify(allForms.get(path)?.(caller, fields)));
    if (order.broken) breakOff(response, caller.headers);
    else send(order.lost ? 504 : 200, answer);
  } catch (error) {
    if (!(error instanceof WebTransException)) throw error;
    send(200, JSON.stringify({ code: error.code ?? "-1", message: error.message }));
  }
}

/** Only photos and the like may be long. */
function readFields(body: Buffer) {
  const fields = Object.fromEntries(new URLSearchParams(String(body)));
  for (const [name, text] of Object.entries(fields))
    if (text.length > 2000 && !/^(pic|img|video)/i.test(name)) throw new WebTransException(null, `${name} is too long`);
  return fields;
}

export async function answerDownload(request: IncomingMessage, response: ServerResponse, path: string) {
  const caller = await Caller.of(request);
  const refuse = (status: number, text = "") => response.writeHead(status, { "Content-Type": "text/plain" }).end(text);
  // Pictures come by themselves: only an order that names them is theirs
  if (await meetOrder(takeOrder(caller.browser, path, true), refuse)) return;
  const query = new URL(request.url ?? "", "http://server").searchParams;
  const download = await caller.world.change(() => allDownloads.get(path)?.(caller, query));
  if (download) send(request, response, download, { "Cache-Control": "no-store", ...caller.headers });
  else refuse(404);
}

/** A kept photo, sound or film; it never changes. An order for the next call is also one for a film: its delay spreads it. */
export async function answerFile(request: IncomingMessage, response: ServerResponse, name: string) {
  const caller = await Caller.of(request);
  const file = await findFile(caller.world, name);
  const refuse = (status: number, text = "") => response.writeHead(status).end(text);
  const { delay, ...order } = file?.type.startsWith("video/") ? takeOrder(caller.browser, "film") : ({} as Order);
  if (order.refusal) return refuse(403);
  if (await meetOrder(order, refuse)) return;
  if (file) send(request, response, file, { "Cache-Control": "private, max-age=31536000, immutable" }, delay);
  else refuse(404);
}

/** The bytes that are asked for: from one to another, from one on, or so many at the end; none when it is everything. */
function findPart(range: string, length: number) {
  const [, first, last] = /^bytes=(\d*)-(\d*)$/.exec(range) ?? [];
  if (first) return { start: Number(first), end: Math.min(Number(last || length), length - 1) };
  if (last) return { start: Math.max(0, length - Number(last)), end: length - 1 };
  return undefined;
}

/** Sends the part that is asked for: players fetch a film in pieces. */
function send(
  { headers: { range = "" } }: IncomingMessage,
  response: ServerResponse,
  { type, content }: Download,
  headers: Record<string, string>,
  seconds = 0,
) {
  const bytes = Buffer.from(content as Uint8Array);
  const part = findPart(range, bytes.length);
  const { start, end } = part ?? { start: 0, end: bytes.length - 1 };
  if (part && start > end) {
    response.writeHead(416, { "Content-Range": `bytes */${bytes.length}` }).end();
    return;
  }
  response.writeHead(part ? 206 : 200, {
    "Content-Type": type,
    "Content-Length": end + 1 - start,
    "Accept-Ranges": "bytes",
    ...(part && { "Content-Range": `bytes ${start}-${end}/${bytes.length}` }),
    ...headers,
  });
  sendSlowly(response, bytes.subarray(start, end + 1), seconds);
}

/** Spreads what is sent over some seconds. */
async function sendSlowly(response: ServerResponse, bytes: Buffer, seconds: number) {
  const steps = seconds * 10;
  for (let step = 0; step < steps && !response.destroyed; step++) {
    response.write(bytes.subarray((bytes.length * step) / steps, (bytes.length * (step + 1)) / steps));
    await wait(100);
  }
  response.end(steps ? undefined : bytes);
}
