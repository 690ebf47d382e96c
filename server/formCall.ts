// Posted forms, and what the app fetches by an address: pictures, sounds, films.
import type { IncomingMessage, ServerResponse } from "node:http";
import { WebTransException } from "../mobile/shared/wire/WebTransException";
import type { Download } from "./area";
import { allDownloads, allForms } from "./areas";
import { Caller } from "./Caller";
import { findFile } from "./files";
import { meetOrder, takeOrder } from "./nextCall";

/** Answers a posted form in JSON, also when it is refused. */
export async function answerForm(request: IncomingMessage, response: ServerResponse, path: string, body: Buffer) {
  const caller = new Caller(request);
  const send = (status: number, answer: string) =>
    response.writeHead(status, { "Content-Type": "application/json; charset=utf-8", ...caller.headers }).end(answer);
  try {
    const order = takeOrder(caller.session, path);
    if (await meetOrder(order, send)) return;
    const fields = Object.fromEntries(new URLSearchParams(String(body)));
    if ("result" in order) return send(200, JSON.stringify(order.result));
    send(
      200,
      caller.world.change(() => JSON.stringify(allForms.get(path)?.(caller, fields))),
    );
  } catch (error) {
    if (!(error instanceof WebTransException)) throw error;
    send(200, JSON.stringify({ code: error.code ?? "-1", message: error.message }));
  }
}

export async function answerDownload(request: IncomingMessage, response: ServerResponse, path: string) {
  const caller = new Caller(request);
  const refuse = (status: number, text = "") => response.writeHead(status, { "Content-Type": "text/plain" }).end(text);
  // Pictures come by themselves: only an order that names them is theirs
  if (await meetOrder(takeOrder(caller.session, path, true), refuse)) return;
  const query = new URL(request.url ?? "", "http://server").searchParams;
  const download = await caller.world.change(() => allDownloads.get(path)?.(caller, query));
  if (download) send(request, response, download, { "Cache-Control": "no-store", ...caller.headers });
  else refuse(404);
}

/** A kept photo, sound or film; it never changes. */
export async function answerFile(request: IncomingMessage, response: ServerResponse, name: string) {
  const file = await findFile(new Caller(request).world, name);
  if (file) send(request, response, file, { "Cache-Control": "private, max-age=31536000, immutable" });
  else response.writeHead(404).end();
}

/** Sends the part that is asked for: players fetch a film in pieces. */
function send(
  { headers: { range = "" } }: IncomingMessage,
  response: ServerResponse,
  { type, content }: Download,
  headers: Record<string, string>,
) {
  const bytes = Buffer.from(content as Uint8Array);
  const [, first = "", last = ""] = /^bytes=(\d*)-(\d*)$/.exec(range) ?? [];
  if (!first && !last) {
    response.writeHead(200, { "Content-Type": type, "Accept-Ranges": "bytes", ...headers }).end(bytes);
    return;
  }
  const start = first ? Number(first) : Math.max(0, bytes.length - Number(last));
  const end = first && last ? Math.min(Number(last), bytes.length - 1) : bytes.length - 1;
  if (start > end) {
    response.writeHead(416, { "Content-Range": `bytes */${bytes.length}` }).end();
    return;
  }
  response
    .writeHead(206, { "Content-Type": type, "Content-Range": `bytes ${start}-${end}/${bytes.length}`, ...headers })
    .end(bytes.subarray(start, end + 1));
}
