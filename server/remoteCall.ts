import type { IncomingMessage, ServerResponse } from "node:http";
import { gzip } from "node:zlib";
import { MyTransCode } from "../mobile/shared/model/MyTransCode";
import { UUser } from "../mobile/shared/model/UUser";
import { type ReceivedCall, receiveCall, writeException } from "../mobile/shared/wire/call";
import { IncompatibleServiceException } from "../mobile/shared/wire/IncompatibleServiceException";
import { WebTransException } from "../mobile/shared/wire/WebTransException";
import { type Handled, services } from "./areas";
import { Caller } from "./Caller";
import { complain } from "./log";
import { withMessages } from "./messages";
import { breakOff, meetOrder, takeOrder } from "./nextCall";
import { openSigned } from "./signature";
import { catchUp } from "./whenDue";

const LONG = 1000; // characters; what is longer travels packed

/** Answers a call of the app: with its result or, just as regularly, with an exception. */
export async function answerCall(request: IncomingMessage, response: ServerResponse, endpoint: string, body: Buffer) {
  const handled = services.get(endpoint);
  const signed = openSigned(body);
  if (!handled || !signed) {
    response.writeHead(handled ? 403 : 404).end();
    return;
  }
  const caller = await Caller.of(request);
  caller.sentAt = signed.sentAt;
  const isPacked = /\bgzip\b/.test(String(request.headers["accept-encoding"]));
  const send = (status: number, answer: string, begun = {}) => {
    const headers = { "Content-Type": "text/plain; charset=utf-8", ...begun };
    if (!isPacked || answer.length < LONG) return response.writeHead(status, headers).end(answer);
    gzip(answer, (_, packed) => response.writeHead(status, { ...headers, "Content-Encoding": "gzip" }).end(packed));
  };
  try {
    const call = receiveCall(handled.service, signed.payload);
    const order = takeOrder(caller.browser, call.name);
    if (await meetOrder(order, send)) return;
    if ("result" in order) return send(200, call.writeResult(order.result));
    // The answer goes out when what it says is stored
    const answer = caller.world.change(() => {
      if (caller.loggedIn) catchUp(caller.world, caller.loggedIn.user);
      return call.writeResult(handle(handled, call, caller));
    });
    if (order.broken) breakOff(response, caller.headers);
    else if (order.lost) send(504, answer);
    else send(200, answer, caller.headers);
  } catch (error) {
    send(200, writeException(toException(error)));
  }
}

function handle({ service, methods }: Handled, { name, overload, args }: ReceivedCall, caller: Caller) {
  const handler = [methods.get(name) ?? []].flat()[overload];
  if (!handler) {
    complain(`The server can't answer ${service.name}.${name} yet: see server/areas`);
    throw new WebTransException(null, `服务器暂不支持${service.name}.${name}`);
  }
  const result = handler(caller, ...args);
  return result instanceof UUser ? withMessages(caller.world, result) : result;
}

function toException(error: unknown) {
  if (error instanceof WebTransException || error instanceof IncompatibleServiceException) return error;
  complain(error);
  return new WebTransException(MyTransCode.Unknown.code, MyTransCode.Unknown.message);
}
