// Opens any screen with what the one before it would have left for it, in the real app.
import { existsSync } from "node:fs";
import { expect, type Page } from "@playwright/test";
import type { Slot } from "../mobile/client/core/MyFactoryImpl";
import * as places from "../mobile/client/core/places";
import { addressOf } from "./app";

/** The slots that a module declares, each with a value. */
type ValuesOf<Module> = {
  readonly [Name in keyof Module as Module[Name] extends Slot<infer _> ? Name : never]?: Module[Name] extends Slot<
    infer T
  >
    ? T
    : never;
};

/** What an area's screens find in their slots unless a test says otherwise, in `tests/<area>/samples.ts`. */
export type Samples<Module> = { readonly [View in places.ViewName]?: ValuesOf<Module> };

/**
 * Opens a screen as if the one on the display had led to it, with what that would have left in its slots: the area's
 * sample, and what the test adds to it. The type names the module that declares the slots, or `typeof one & typeof other`:
 *
 *     import type * as registration from "../../mobile/client/user/registration";
 *
 *     await openSample<typeof registration>(page, "SetupUserRegisterPasswordView", { checkedPhone: "13900000001" });
 *
 * Records are made by `of`, as in the app. A function runs in the page and knows nothing of the test. Where the app isn't
 * open yet, it starts with its first page.
 */
export async function openSample<Module = unknown>(page: Page, view: places.ViewName, values?: ValuesOf<Module>) {
  const pages = page.locator(".ui-pages > *");
  if (!(await pages.count())) await page.goto("/");
  await expect(pages).toHaveCount(1);
  const hash = addressOf(view).slice(1);
  const all = Object.entries({ ...(await findSample(view)), ...values });
  const puts = all.map(([name, value]) => `slot("${name}").put(${sourceOf(value)});`);
  await page.evaluate(`appCode().then(({ slot }) => {
    ${puts.join("\n")}
    document.querySelector(".ui-pages > *").dataset.before = "";
    // Where that is the address already, the screen comes anew
    if (location.hash === "${hash}") dispatchEvent(new PopStateEvent("popstate", history));
    else location.hash = "${hash}";
  })`);
  await expect(page.locator("[data-before]")).toHaveCount(0);
  await untilOpen(page);
}

/** Waits until a single screen stands on the display and has its contents. */
export async function untilOpen(page: Page) {
  await expect(page.locator(".ui-pages > *")).toHaveCount(1);
  await expect(page.getByRole("status", { name: "努力加载中" })).toBeHidden();
}

/** Waits until the page has asked for nothing for a second: it holds its news then, and the screens that it leads to. */
export async function untilQuiet(page: Page) {
  const isAsking = () => page.waitForRequest(() => true, { timeout: 1000 }).then(Boolean, () => false);
  while (await isAsking());
}

async function findSample(view: places.ViewName) {
  const place = places.places.find(({ area }) => (area.views as readonly string[]).includes(view));
  const file = `${place?.area.folder}/samples.ts`;
  if (!existsSync(`tests/${file}`)) return;
  const { samples }: { samples: Samples<Record<string, Slot<unknown>>> } = await import(`./${file}`);
  return samples[view];
}

/** A value as the page's script can read it. */
function sourceOf(value: unknown): string {
  if (typeof value === "function") {
    const isMethod = String(value).startsWith(`${value.name}(`);
    return isMethod ? `({ ${value} }).${value.name}` : `(${value})`;
  }
  if (typeof value === "bigint") return `${value}n`;
  if (value instanceof Date) return `new Date(${value.getTime()})`;
  if (value instanceof Map) return `new Map(${sourceOf([...value])})`;
  if (value instanceof Int8Array) return `new Int8Array([${value}])`;
  if (Array.isArray(value)) return `[${value.map(sourceOf)}]`;
  if (typeof value !== "object" || value === null) return JSON.stringify(value) ?? "undefined";
  const fields = Object.entries(value).map(([name, field]) => `${JSON.stringify(name)}: ${sourceOf(field)}`);
  const { signature } = value.constructor as { signature?: string };
  // The app sends a record only when its class tells which one it is
  const record = signature && `new (class { static signature = ${JSON.stringify(signature)} })()`;
  return `Object.assign(${record || "{}"}, {${fields}})`;
}
