import { isSilent } from "../../../../sdk/screenBound";
import { transport } from "../../../../settings.json";
import type { ArgumentsOf, Method, Methods, ResultOf, Service } from "../../../shared/wire";
import { startCall } from "../../../shared/wire/call";
import * as Md5 from "../Md5";
import * as MobileConstants from "../MobileConstants";
import * as NativeBridge from "../NativeBridge";
import * as RpcPayloadEncoder from "../RpcPayloadEncoder";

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
  post(service.endpoint, call.payload)
    .then(call.readAnswer)
    .then(
      (result) => callback.onSuccess(result),
      (failure) => callback.onFailure(failure),
    );
}

async function post(endpoint: string, payload: string) {
  const response = await fetch(serverBaseUrl() + transport.remoteCallPathPrefix + endpoint, {
    method: "POST",
    headers: {
      MyClientVersion: `${NativeBridge.getVersionName()} ${NativeBridge.getVersionCode()}`,
      "Content-Type": `${transport.remoteCallMediaType}; charset=utf-8`,
      [transport.buildHeader]: build,
      [transport.moduleBaseHeader]: moduleBase,
    },
    body: RpcPayloadEncoder.encode(payload),
    signal: AbortSignal.timeout(timeout),
  });
  if (response.status !== 200) throw new Error(`Status ${response.status}`);
  return response.text();
}
