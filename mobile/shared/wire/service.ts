import { exception } from "./exception";
import type { Kind, ObjectKind, ObjectTypes } from "./Kind";

// biome-ignore lint/suspicious/noExplicitAny: any kind will do, whatever its values
type AnyKind = Kind<any>;

/** A remote method: what it takes, in order, and what it answers. */
export interface Method<Parameters extends readonly AnyKind[] = readonly AnyKind[], Result = unknown> {
  readonly parameters: Parameters;
  readonly result: Kind<Result>;
}

const nothing: Kind<void> = { declared: "V", blank: undefined, write() {}, read() {}, addTo() {} };

export function method<const P extends readonly AnyKind[]>(parameters: P): Method<P, void>;
export function method<const P extends readonly AnyKind[], R>(parameters: P, result: Kind<R>): Method<P, R>;
/* @__NO_SIDE_EFFECTS__ */
export function method(parameters: readonly AnyKind[], result: AnyKind = nothing): Method {
  return { parameters, result };
}

/** A record, list or map that a call may leave out. */
/* @__NO_SIDE_EFFECTS__ */
export function optional<T>(kind: ObjectKind<T>): Kind<T | null> {
  return kind;
}

/** Methods by name; those that share a name stand in a list and are told apart by what they take. */
export type Methods = Readonly<Record<string, Method | readonly Method[]>>;

export interface Service<M extends Methods = Methods> {
  readonly name: string;
  /** The last part of the address that calls go to. */
  readonly endpoint: string;
  /** Names the contract's version. */
  readonly policy: string;
  readonly methods: M;
  /** The objects that its calls and answers can carry; all others are refused. */
  readonly types: ObjectTypes;
}

/**
 * The contract of a remote service. What app and server call, write and read follows from this one table:
 *
 *     export const VersionRemoteService = service("VersionRemoteService", "version", "99CB624E8AD661CEC498C3683CF4CF3C", {
 *       // The address of a newer version, empty when there is none
 *       newVersion: method([plainInteger, text, text], text),
 *       logError: method([text, text]),                           // answers nothing
 *       advise: [method([text, text]), method([text, text, text], text)],
 *     });
 */
/* @__NO_SIDE_EFFECTS__ */
export function service<const M extends Methods>(
  name: string,
  endpoint: string,
  policy: string,
  methods: M,
): Service<M> {
  return {
    name,
    endpoint,
    policy,
    methods,
    get types() {
      const types: ObjectTypes = new Map();
      exception.addTo(types);
      for (const { parameters, result } of Object.values(methods).flat())
        for (const kind of [...parameters, result]) kind.addTo(types);
      return types;
    },
  };
}

/** Texts, numbers and dates may be null; records, lists and maps only where the table says `optional`. */
type ArgumentOf<K> =
  K extends ObjectKind<infer T>
    ? T extends string | number | bigint | boolean | Date
      ? T | null
      : T
    : K extends Kind<infer T>
      ? T
      : never;

export type ArgumentsOf<M> = M extends Method<infer P> ? { -readonly [I in keyof P]: ArgumentOf<P[I]> } : never;

export type ResultOf<M> = M extends Method<infer _, infer R> ? R : never;

type Handler<M, Caller> = M extends readonly Method[]
  ? { readonly [I in keyof M]: Handler<M[I], Caller> | undefined }
  : (caller: Caller, ...args: ArgumentsOf<M>) => ResultOf<M>;

/** A service as the server sees it: one function for each method, in a list where methods share a name. */
export type Handlers<S extends Service, Caller> = {
  readonly [Name in keyof S["methods"]]: Handler<S["methods"][Name], Caller>;
};
