import type { Kind } from "./Kind";

// biome-ignore lint/suspicious/noExplicitAny: a kind of any values
type AnyKind = Kind<any>;

export interface Method<Parameters extends readonly AnyKind[] = readonly AnyKind[], Result = unknown> {
  readonly parameters: Parameters;
  readonly result: Kind<Result>;
}

/** The result of a method that answers nothing. */
const nothing: Kind<void> = { declared: "V", blank: undefined, write() {}, read() {}, addTo() {} };

/** A remote method: what it takes, in order, and what it answers. */
export function method<const P extends readonly AnyKind[]>(parameters: P): Method<P, void>;
export function method<const P extends readonly AnyKind[], R>(parameters: P, result: Kind<R>): Method<P, R>;
/* @__NO_SIDE_EFFECTS__ */
export function method(parameters: readonly AnyKind[], result: AnyKind = nothing): Method {
  return { parameters, result };
}

/** Methods by name; several with one name stand in a list and are told apart by what they take. */
export type Methods = Readonly<Record<string, Method | readonly Method[]>>;

export interface Service<M extends Methods = Methods> {
  readonly name: string;
  /** The last part of the address that its calls go to. */
  readonly endpoint: string;
  /** The version of the contract, agreed with the server. */
  readonly policy: string;
  readonly methods: M;
}

/* @__NO_SIDE_EFFECTS__ */
export function service<M extends Methods>(name: string, endpoint: string, policy: string, methods: M): Service<M> {
  return { name, endpoint, policy, methods };
}

export type ArgumentsOf<M> =
  M extends Method<infer P> ? { -readonly [I in keyof P]: P[I] extends Kind<infer T> ? T : never } : never;
export type ResultOf<M> = M extends Method<infer _, infer R> ? R : never;
