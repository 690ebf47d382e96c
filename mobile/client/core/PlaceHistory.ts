// Keeps the page address and the browser's history in step with the app's places.
import type { SimplePlace } from "../../../sdk/SimplePlace";
import { isSilent } from "../../../sdk/screenBound";
import { getPlace, getToken } from "./AppPlaceHistoryMapper";
import * as GestureLock from "./GestureLock";
import * as MyFactoryImpl from "./MyFactoryImpl";
import * as MySession from "./MySession";
import { HomePlace } from "./places";

/** Stands at the address without a fragment. */
let defaultPlace: SimplePlace;
/** How many entries of the app lie before the present one. Each entry knows it, so a reload doesn't lose it. */
let depth = 0;
/** The depth of the first entry that is still there: a browser keeps some fifty, and drops the oldest. */
let oldest = 0;
/** Stands for the present entry. A step back to an entry brings its number again. */
export let entry = 0;
/** The places of the entries up to the present one: the one before it, and those that were seen since the start. */
const trail: string[] = [];
/** The place that the history itself brings, and which therefore adds no entry. */
let arriving: SimplePlace | undefined;
/** The step back that is on its way. */
let stepping: Promise<void> | undefined;

/** Begins to follow the places and answers the first one: that of the page address, else the default. */
export function start(fallback: SimplePlace) {
  defaultPlace = fallback;
  read(history.state, 0);
  const first = placeOfAddress();
  write("replaceState", first);
  MyFactoryImpl.placeChange.on(record);
  addEventListener("popstate", ({ state }) => {
    read(state, depth + 1); // an address typed by hand comes without a state
    arriving = placeOfAddress();
    write("replaceState", arriving);
    MyFactoryImpl.goTo(arriving);
  });
  return first;
}

/** One step back, done when the screen before is there. The first entry of the app leads home instead of out. */
export function back(): Promise<void> {
  if (isSilent()) return Promise.resolve();
  if (stepping) return stepping.then(back);
  if (depth === oldest) {
    replace(homeOrPreLogin());
    return Promise.resolve();
  }
  return step(1);
}

/**
 * Back to the place where the user last saw it, past all that came after it. Where he didn't, it takes the present one's
 * entry: another one would lead back here again.
 */
export function backTo(place: SimplePlace) {
  if (isSilent() || stepping) return;
  const seen = trail.lastIndexOf(getToken(place), depth - 1);
  if (depth > oldest && seen >= oldest) step(depth - seen);
  else replace(place);
}

function step(entries: number): Promise<void> {
  stepping = new Promise((resolve) => {
    const arrive = () => {
      stepping = undefined;
      resolve();
    };
    addEventListener("popstate", arrive, { once: true });
  });
  history.go(-entries);
  return stepping;
}

/** Goes to a place that takes the present one's entry, so that no step back leads to that one again. */
export function replace(place: SimplePlace) {
  if (isSilent()) return;
  entry = newEntry();
  write("replaceState", place);
  MyFactoryImpl.goTo(place);
}

/** Where a user is at home, and where a guest is. */
export const homeOrPreLogin = () => new HomePlace(MySession.user ? "SetupHomeView" : "SetupPreLoginView");

// None that a start before this one could have given
const newEntry = () => Math.random();

const tokenOf = (place: SimplePlace) => (place === defaultPlace ? "" : getToken(place));
const tokenOfAddress = () => location.hash.slice(1);
// No address passes a closed lock
const placeOfAddress = () => (!GestureLock.isClosed && getPlace(tokenOfAddress())) || defaultPlace;

function record(place: SimplePlace) {
  if (place === arriving) return;
  if (tokenOf(place) === tokenOfAddress()) return;
  depth++;
  entry = newEntry();
  write("pushState", place);
}

function read(state: History["state"], usual: number) {
  depth = state?.depth ?? usual;
  entry = state?.entry ?? newEntry();
  if (state?.before) trail[depth - 1] = state.before;
}

function write(how: "pushState" | "replaceState", place: SimplePlace) {
  const token = tokenOf(place);
  trail.length = depth;
  trail[depth] = getToken(place);
  history[how](
    { depth, entry, before: trail[depth - 1] },
    "",
    token ? `#${token}` : location.pathname + location.search,
  );
  oldest = Math.max(oldest, depth + 1 - history.length);
}
