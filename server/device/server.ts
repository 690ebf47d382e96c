// The server's own switches, and what it has to tell the device page.
import { transport } from "../../settings.json";
import type { ServerState } from "../deviceCall";

export let state: ServerState = { orders: [] };

type Shown<D> = D extends { desk: { state: infer S } }
  ? { [Name in keyof S]?: S[Name] extends (caller: never) => infer R ? R : never }
  : never;

/** What an area shows, by its `desk`; nothing before the server has answered. */
export const shown = <D>() => state as unknown as Shown<D>;

/** Has the server do something, or only asks how it is. */
export async function tell(what: string, details?: object) {
  const answer = await fetch(`/device/${what}`, details && { method: "POST", body: JSON.stringify(details) });
  const said = await answer.json();
  if (answer.ok) state = said;
  else alert(said);
  window.desk?.update();
}

/** Asks now, and again after every remote call of the app. */
export function watch(app: Window & typeof globalThis) {
  tell("state");
  const observer = new app.PerformanceObserver((list) => {
    if (list.getEntries().some(({ name }) => name.includes(`/${transport.remoteCallPathPrefix}`))) tell("state");
  });
  observer.observe({ type: "resource" });
}
