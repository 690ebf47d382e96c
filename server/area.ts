// What an area's folder can hold. A file of `server/areas/<area>/` that exports one of these as its default is found by
// itself; nothing else names it.
import type { FormAnswer } from "../mobile/shared/postForm";
import type { Handlers, Service } from "../mobile/shared/wire";
import type { Caller } from "./Caller";
import type { World } from "./World";

/**
 * The server's side of a service, or of the part of it that belongs to the area: a function for each method, with the
 * caller before the method's own arguments. What no area answers is refused by its name.
 *
 *     export default handlers(UserRemoteService, {
 *       // Whoever takes `user`, `account` or both refuses guests
 *       modifyUserCity({ user }, city) {
 *         user.city = city;
 *       },
 *       // Where the call names its user, by id or phone number, that is checked
 *       modifyUserName(caller, userId, name) {
 *         caller.userNamed(userId).userName = name;
 *       },
 *       getCurrentDate: () => toDayText(),
 *       // Methods with one name stand in a list, in the order of the service's table; `undefined` leaves one out
 *       getAddrssInfo: [() => …, (_, city) => …],
 *       checkCode({ world }, phoneNo, code) {
 *         // The code is for the app, null where it needs none
 *         if (…) throw new WebTransException(null, "该车牌已登记");
 *       },
 *     });
 */
export const handlers = <S extends Service>(service: S, methods: Partial<Handlers<S, Caller>>) => ({
  service,
  methods,
});

/** A posted form's texts by name. */
export type Fields = Readonly<Record<string, string>>;

/**
 * What the app posts with photos, by address: `forms({ "ssp/uploadData": (caller, fields) => ({ code: "0" }) })`. A form
 * is refused as a call is, with a `WebTransException`: its code is the answer's.
 */
export const forms = (forms: Record<string, (caller: Caller, fields: Fields) => FormAnswer>) => ({ forms });

/** What a browser shows or plays. */
export interface Download {
  /** Such as "image/jpeg". */
  type: string;
  content: string | Uint8Array;
}

/**
 * Pictures and the like that the app fetches, by address:
 * `downloads({ "traff/surveilimage": ({ world }, query) => … query.get("xh") … })`. There is none when it gives undefined.
 */
export const downloads = (
  downloads: Record<
    string,
    (caller: Caller, query: URLSearchParams) => Download | undefined | Promise<Download | undefined>
  >,
) => ({ downloads });

/**
 * What the area lends to the phone on the desk, and to tests. Each file in its folder `panels/` draws a panel there, under
 * "The city", and `nothing` as long as it has nothing to show. With the class `now` it is what somebody waits for:
 *
 *     export default () => {
 *       const { questions = [] } = shown<typeof desk>();
 *       return questions.length ? html`<section class="now"><h2>Questions</h2>…</section>` : nothing;
 *     };
 */
export interface Desk {
  /** Something new for the user who is logged in, by the key of a service. */
  news?: Record<string, (caller: Caller) => void>;
  /** What can be switched: `tell("settlePayment", { id })` at the desk. */
  // biome-ignore lint/suspicious/noExplicitAny: each says itself what it wants to be told
  switches?: Record<string, (caller: Caller, wish: any) => void>;
  /** What its panels show: `state.payments` at the desk. */
  state?: Record<string, (caller: Caller) => unknown>;
}

export const desk = <D extends Desk>(desk: D) => ({ desk });

/**
 * What happened to the sample people before the first day, where it concerns several areas: their messages, for example.
 * The people are there already. What is only the area's own begins with its `keep`. In a world that was stored before it
 * happens once, so never rename it.
 */
export const firstDay = (name: string, happen: (world: World) => void) => ({ firstDay: [name, happen] as const });
