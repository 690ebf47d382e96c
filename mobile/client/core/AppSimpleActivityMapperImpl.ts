// The table of the app's screens. Each area names its own in a small file `screens.ts`, and none is loaded before it
// is wanted.
import type { SimpleView } from "../../../sdk/SimpleView";
import type { ViewName } from "./places";

export type ScreenClass = new () => SimpleView;

/** An area's screens: every view with the module whose class has its name. */
export type Screens = { readonly [View in ViewName]?: () => Promise<{ readonly [Name in View]: ScreenClass }> };

const areas = import.meta.glob<Screens>("../*/screens.ts", { eager: true, import: "screens" });
const screens: Screens = Object.assign({}, ...Object.values(areas));
const loaded = new Map<ViewName, ScreenClass>();

/** The class of a view's screen, when its code is here already. */
export const screenOf = (view: ViewName) => loaded.get(view);

export async function loadScreen(view: ViewName) {
  const module: Partial<Record<ViewName, ScreenClass>> | undefined = await screens[view]?.();
  const Screen = module?.[view] ?? (await import("./ui/PlaceholderView")).PlaceholderView;
  loaded.set(view, Screen);
  return Screen;
}

/** Fetches screens that will be wanted next. Where that fails, the visit tries again. */
export const preload = (views: readonly ViewName[]) => Promise.allSettled(views.map(loadScreen));
