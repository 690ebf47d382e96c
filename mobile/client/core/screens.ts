// The app's screens. Each area names its own in a small file `screens.ts`. Neither that table nor a screen is loaded before
// it is wanted, so that the app starts as fast with two hundred screens as with ten.
import type { SimpleView } from "../../../sdk/SimpleView";
import { places, type ViewName } from "./places";

export type ScreenClass = new () => SimpleView;

/** An area's screens: every view with the module whose class has its name. */
export type Screens = { readonly [View in ViewName]?: () => Promise<{ readonly [Name in View]: ScreenClass }> };

const tables = {
  // The app opens with the guide or the home page: no round trip for their lines
  ...import.meta.glob<Screens>(["../version/screens.ts", "../home/screens.ts"], { eager: true, import: "screens" }),
  ...import.meta.glob<Screens>(["../*/screens.ts", "!../core/**", "!../version/**", "!../home/**"], {
    import: "screens",
  }),
};
const loaded = new Map<ViewName, ScreenClass>();

/** The class of a view's screen, when its code is here already. */
export const screenOf = (view: ViewName) => loaded.get(view);

export async function loadScreen(view: ViewName) {
  const area = places.find(({ area }) => (area.views as readonly string[]).includes(view))?.area;
  const table = tables[`../${area?.folder}/screens.ts`];
  const screens = typeof table === "function" ? await table() : table;
  const module: Partial<Record<ViewName, ScreenClass>> | undefined = await screens?.[view]?.();
  const Screen = module?.[view] ?? (await import("./ui/PlaceholderView")).PlaceholderView;
  loaded.set(view, Screen);
  return Screen;
}

/** Fetches screens that will be wanted next. Where that fails, the visit tries again. */
export const preload = (views: readonly ViewName[]) => Promise.allSettled(views.map(loadScreen));
