// The app's screens. Each area names its own in a small file `screens.ts`. Neither these tables nor a screen are loaded
// before they are wanted, so that the app starts as fast with two hundred screens as with ten.
import type { SimpleView } from "../../../sdk/SimpleView";
import { places, type ViewName } from "./places";

export type ScreenClass = new () => SimpleView;

/** An area's screens: every view with the module whose class has its name. */
export type Screens = { readonly [View in ViewName]?: () => Promise<{ readonly [Name in View]: ScreenClass }> };

type Open = () => Promise<{ readonly [Name in ViewName]?: ScreenClass }>;

/** The app opens with one of these: no round trip for a table. */
const firstScreens = import.meta.glob<{ readonly [Name in ViewName]?: ScreenClass }>([
  "../version/SetupVersionView.ts",
  "../home/SetupHomeView.ts",
  "../home/SetupPreLoginView.ts",
]);
const loaded = new Map<ViewName, ScreenClass>();

/** The class of a view's screen, when its code is here already. */
export const screenOf = (view: ViewName) => loaded.get(view);

export async function loadScreen(view: ViewName) {
  const area = places.find(({ area }) => (area.views as readonly string[]).includes(view))?.area;
  const path = `../${area?.folder}/`;
  const open: Open | undefined =
    firstScreens[`${path}${view}.ts`] ?? (await import("./screenTables")).tables[`${path}screens.ts`]?.[view];
  const module = await open?.();
  const Screen = module?.[view] ?? (await import("./ui/PlainView")).PlainView;
  loaded.set(view, Screen);
  return Screen;
}

/** Fetches screens that will be wanted next. Where that fails, the visit tries again. */
export const preload = (views: readonly ViewName[]) => Promise.allSettled(views.map(loadScreen));
