import type { IncomingMessage, ServerResponse } from "node:http";
import { transport } from "../settings.json";
import { answerDevice } from "./deviceCall";
import { answerCall } from "./remoteCall";

const remote = `/${transport.remoteCallPathPrefix}`;
const device = "/device/";

/** Answers what is no page of the app. When it gives false, the page at the request's address is the answer. */
export async function answer(request: IncomingMessage, response: ServerResponse): Promise<boolean> {
  const [path = "/"] = (request.url ?? "/").split("?");
  if (path.startsWith(remote)) {
    await answerCall(request, response, path.slice(remote.length));
    return true;
  }
  if (path.startsWith(device)) {
    await answerDevice(request, response, path.slice(device.length));
    return true;
  }
  if (path === "/device") request.url = "/server/device/index.html";
  return false;
}
