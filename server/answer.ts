import type { IncomingMessage, ServerResponse } from "node:http";
import { transport } from "../settings.json";
import { allDownloads, allForms } from "./areas";
import { answerDevice } from "./deviceCall";
import { answerDownload, answerFile, answerForm } from "./formCall";
import { withBody } from "./readBody";
import { answerCall } from "./remoteCall";

type Answer = (request: IncomingMessage, response: ServerResponse, name: string, body: Buffer) => unknown;

/** What answers under an address, given the rest of that address and what came with the request. */
const answers: Record<string, Answer> = {
  [`/${transport.remoteCallPathPrefix}`]: answerCall,
  "/device/": answerDevice,
  "/files/": answerFile,
};

/** The pages on the desk. */
const pages: Record<string, string> = {
  "/device": "/server/device/index.html",
  "/device/pieces": "/server/device/pieces/index.html",
};

/** What answers at an address of its own: a form, or something to fetch. */
function answerFor(method: string | undefined, path: string): Answer | undefined {
  if (method === "POST") return allForms.has(path) ? answerForm : undefined;
  return allDownloads.has(path) ? answerDownload : undefined;
}

/** No other site may call in a user's name, not even one on this machine, or under a name that leads to it. */
function isFromHere({ headers }: IncomingMessage) {
  const { host = "", origin } = headers;
  return /^(127\.0\.0\.1|localhost)(:\d+)?$/.test(host) && (!origin || origin === `http://${host}`);
}

/** Answers what is no page of the app. When it gives false, the page at the request's address is the answer. */
export async function answer(request: IncomingMessage, response: ServerResponse): Promise<boolean> {
  // Nothing is ever taken for a script that isn't sent as one
  response.setHeader("X-Content-Type-Options", "nosniff");
  const [path = "/"] = (request.url ?? "/").split("?");
  const page = pages[path];
  if (page) {
    request.url = page;
    return false;
  }
  const start = Object.keys(answers).find((start) => path.startsWith(start)) ?? "/";
  const name = path.slice(start.length);
  const answerAt = answers[start] ?? answerFor(request.method, name);
  if (!answerAt) return false;
  const refuse = (status: number) => response.writeHead(status).end();
  if (!isFromHere(request)) refuse(403);
  else await withBody(request, (body) => (body ? answerAt(request, response, name, body) : refuse(413)));
  return true;
}
