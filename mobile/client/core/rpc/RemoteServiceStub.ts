import * as phone from "../../../../platform/phone/phone";
import { isSilent } from "../../../../sdk/screenBound";
import { transport } from "../../../../settings.json";
import type { ArgumentsOf, Method, Methods, ResultOf, Service } from "../../../shared/wire";
import { startCall } from "../../../shared/wire/call";
import * as Md5 from "../Md5";
import * as MobileConstants from "../MobileConstants";
import * as NativeBridge from "../NativeBridge";
import { takeAnswer } from "./firstCall";
import { postCall, type UnsignedCall } from "./postCall";
import { unanswered } from "./unanswered";

/** Gets the outcome of a call: one of the two, once. */
export interface AsyncCallback<T> {
  onSuccess(result: T): void;
  onFailure(failure: unknown): void;
}

type RemoteCall<M> = M extends Method
  ? (...args: [...ArgumentsOf<M>, callback: AsyncCallback<ResultOf<M>>]) => void
  : never;

/** A method that the table has several times is called like an overloaded function. */
type Overloaded<M> = M extends readonly [infer First, ...infer Rest] ? RemoteCall<First> & Overloaded<Rest> : unknown;

/** A service's methods, each with a callback behind its own arguments. */
export type RemoteServiceStub<M extends Methods> = {
  readonly [Name in keyof M]: M[Name] extends Method ? RemoteCall<M[Name]> : Overloaded<M[Name]>;
};

const timeout = 36_000;

/** Where the app's scripts lie, and the name of this one, which changes with every build. */
const [, moduleBase = "", script = ""] = /(.*\/)(.*)/.exec(import.meta.url) ?? [];
const build = Md5.hex(script).toUpperCase();

let base: string | undefined;

/** The server for this run; the native part decides it once. */
export function serverBaseUrl() {
  base ??= NativeBridge.isProductPhone() ? MobileConstants.serverBaseUrl : MobileConstants.testServerBaseUrl;
  return base;
}

/** Makes a service callable; its stub is built at the first use and kept. */
export function stubOf<M extends Methods>(service: Service<M>) {
  let stub: RemoteServiceStub<M> | undefined;
  return () => {
    stub ??= Object.fromEntries(
      Object.keys(service.methods).map((name) => [name, (...args: unknown[]) => send(service, name, args)]),
    ) as RemoteServiceStub<M>;
    return stub;
  };
}

/** What asks or says who is logged in, as long as no answer has come: how to end it, and its name. */
const underway = new Map<AbortController, string>();

/** Breaks off the calls with these names, and says whether there were any. */
export function breakOff(...names: string[]) {
  const calls = [...underway].filter(([, name]) => names.includes(name));
  for (const [end] of calls) {
    underway.delete(end);
    end.abort();
  }
  return calls.length > 0;
}

/**
 * With the answer to a login the phone gets the key to its session. So a newer login or logout breaks off what is still on
 * its way, or an old answer would take the newer session's place. A logout goes on: it ends no session but its own.
 */
function begin(name: string) {
  const end = new AbortController();
  if (name === "login" || name === "unLogin") breakOff("login", "current");
  if (name === "login" || name === "current") underway.set(end, name);
  return end;
}

/** Whether a newer login or logout has taken the call's place: that is no failure. */
export const isBrokenOff = (failure: unknown) => failure instanceof DOMException && failure.name === "AbortError";

/** The head of an answer has come, and with a login's the key to its session, but not the rest. */
export class HalfAnswer extends Error {}

function send(service: Service, name: string, args: unknown[]) {
  if (isSilent()) return;
  const callback = args.pop() as AsyncCallback<unknown>;
  let call: ReturnType<typeof startCall>;
  try {
    call = startCall(service, serverBaseUrl(), name, args);
  } catch (failure) {
    callback.onFailure(failure);
    return;
  }
  const end = begin(name);
  const request = toRequest(service.endpoint, call.payload);
  const answer = post(request, end, name === "current" ? takeAnswer(request, end) : undefined).catch((failure) => {
    // To older browsers a call whose time is over was broken off, too; its signal knows better
    throw (isBrokenOff(failure) && end.signal.reason) || failure;
  });
  unanswered.add(answer);
  answer
    .finally(() => {
      unanswered.delete(answer);
      underway.delete(end);
    })
    .then(call.readAnswer)
    .then(
      (result) => callback.onSuccess(result),
      (failure) => callback.onFailure(failure),
    );
}

function toRequest(endpoint: string, payload: string): UnsignedCall {
  const version = NativeBridge.getVersionName();
  const platform = phone.device()?.platform;
  return {
    address: serverBaseUrl() + transport.remoteCallPathPrefix + endpoint,
    headers: {
      MyClientVersion: `${version} ${NativeBridge.getVersionCode()}`,
      "Content-Type": `${transport.remoteCallMediaType}; charset=utf-8`,
      [transport.buildHeader]: build,
      [transport.moduleBaseHeader]: moduleBase,
    },
    payload,
    phoneText: platform ? `${platform} ${version}` : "",
  };
}

async function post(request: UnsignedCall, end: AbortController, asked?: Promise<Response | undefined>) {
  const time = AbortSignal.timeout(timeout);
  time.addEventListener("abort", () => end.abort(time.reason));
  const response = (await asked) ?? (await postCall(request, end));
  if (response.status !== 200) throw new Error(`Status ${response.status}`);
  return response.text().catch((cause) => {
    throw isBrokenOff(end.signal.reason) ? cause : new HalfAnswer("The answer broke off", { cause });
  });
}
