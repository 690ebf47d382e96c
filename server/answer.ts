import type { IncomingMessage, ServerResponse } from "node:http";
import { transport } from "../settings.json";

/** Answers what is no page of the app. When it gives false, the page at the request's address is the answer. */
export async function answer(request: IncomingMessage, response: ServerResponse): Promise<boolean> {
  const [path = "/"] = (request.url ?? "/").split("?");
  if (path.startsWith(`/${transport.remoteCallPathPrefix}`)) {
    response.writeHead(404).end();
    return true;
  }
  if (path === "/device") request.url = "/server/device/index.html";
  return false;
}
