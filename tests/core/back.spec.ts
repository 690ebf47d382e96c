import type { Page } from "@playwright/test";
import type { ViewName } from "../../mobile/client/core/places";
import { expect, test } from "../app";
import { serveSample } from "../samplePage";

test.use({ motion: true });

serveSample("/back", "core/sampleBack.ts");

const title = (page: Page, text: ViewName) => expect(page.locator(".HeaderTitle").last()).toHaveText(text);

/** Opens three screens one after the other and notes every screen that is shown from then on. */
async function open(page: Page) {
  await page.goto("/back#XxgzPlace:SetupXxgzServiceView");
  await title(page, "SetupXxgzServiceView");
  for (const view of ["SetupLimit2View", "SetupLimitView"] as const) {
    await page.evaluate((view) => MyFactoryImpl.goTo(new XxgzPlace(view)), view);
    await title(page, view);
    await expect(page.locator(".ui-pages > *")).toHaveCount(1);
  }
  await page.evaluate(() => {
    globalThis.shown = [];
    const note = () => shown.push(document.querySelector(".ui-pages > :last-child h1")?.textContent ?? "");
    new MutationObserver(note).observe(document.querySelector(".ui-pages") as Node, { childList: true });
  });
}

test("goes back to a screen further up without showing those between", async ({ page }) => {
  await open(page);
  await page.evaluate(() => PlaceHistory.backTo(new XxgzPlace("SetupXxgzServiceView")));
  await title(page, "SetupXxgzServiceView");
  expect(await page.evaluate(() => shown)).not.toContain("SetupLimit2View");
});

test("goes to a screen that is not among those before", async ({ page }) => {
  await open(page);
  await page.evaluate(() => PlaceHistory.backTo(new XxgzPlace("SetupLimitDetailView")));
  await title(page, "SetupLimitDetailView");
  expect(await page.evaluate(() => shown)).not.toContain("SetupLimit2View");
});

test("two steps back at the second screen lead home, not out of the app", async ({ page }) => {
  await open(page);
  await page.evaluate(async () => {
    await PlaceHistory.back();
    PlaceHistory.back();
    await PlaceHistory.back();
  });
  await expect(page.getByRole("button", { name: "登录" })).toBeVisible();
});

test("a way back leads on also where the browser has dropped its entry", async ({ page }) => {
  await open(page);
  await page.evaluate(() => {
    for (let pages = 0; pages < 60; pages++)
      MyFactoryImpl.goTo(new XxgzPlace(pages % 2 ? "SetupLimitView" : "SetupLimit2View"));
  });
  await page.evaluate(() => PlaceHistory.backTo(new XxgzPlace("SetupXxgzServiceView")));
  await title(page, "SetupXxgzServiceView");
  await page.evaluate(() => PlaceHistory.back());
  await title(page, "SetupLimit2View");
  await page.evaluate(async () => {
    for (let steps = 0; steps < 50; steps++) await PlaceHistory.back();
  });
  await expect(page.getByRole("button", { name: "登录" })).toBeVisible();
});

test("the way back has an end also after a reload among entries of which the browser has dropped the first", async ({
  page,
}) => {
  await open(page);
  await page.evaluate(async () => {
    for (let pages = 0; pages < 60; pages++)
      MyFactoryImpl.goTo(new XxgzPlace(pages % 2 ? "SetupLimitView" : "SetupLimit2View"));
    for (let steps = 0; steps < 5; steps++) await PlaceHistory.back();
  });
  await page.reload();
  await title(page, "SetupLimit2View");
  await page.evaluate(async () => {
    for (let steps = 0; steps < 50; steps++) await PlaceHistory.back();
  });
  await expect(page.getByRole("button", { name: "登录" })).toBeVisible();
});

test("a page that comes in while its user is logged out isn't left to the guest who opens the same", async ({
  page,
}) => {
  await open(page);
  await page.evaluate(() => {
    MySession.setUser(UUser.of({ userId: 1 }));
    MyFactoryImpl.goTo(new XxgzPlace("SetupLimitDetailView"));
    document.querySelector(".ui-pages > :last-child")?.setAttribute("data-user", "1");
    MySession.setUser(undefined);
    for (const view of ["SetupLimit2View", "SetupLimitDetailView"] as const) MyFactoryImpl.goTo(new XxgzPlace(view));
  });
  await expect(page.locator("[data-user]")).toHaveCount(0);
  await title(page, "SetupLimitDetailView");
});

test("a change that is to be ignored moves the address alone", async ({ page }) => {
  await open(page);
  await page.evaluate(() => SimpleActivityManager.ignoreNextChange());
  await page.goBack();
  await expect(page).toHaveURL(/SetupLimit2View/);
  await title(page, "SetupLimitView");
  await page.goBack();
  await title(page, "SetupXxgzServiceView");
});

test("a new day begins at the city's midnight, and at the return from a night in the background", async ({
  page,
  clock,
}) => {
  await open(page);
  await clock.setSystemTime("2030-05-01T23:59:00+08:00");
  await clock.runFor(40_000);
  await page.evaluate(() => {
    globalThis.days = 0;
    MyPhoneHandlerManager.addNewDayHandler(() => days++);
  });
  await clock.runFor(15_000);
  expect(await page.evaluate(() => days)).toBe(0);
  await clock.runFor(600_000);
  expect(await page.evaluate(() => days)).toBe(1);
  // A page in the background has no time
  await clock.setSystemTime("2030-05-03T07:00:00+08:00");
  await page.evaluate(() => dispatchEvent(new Event("visibilitychange")));
  expect(await page.evaluate(() => days)).toBe(2);
  // Without a network nobody can say what is new, so it begins again with that
  await page.context().setOffline(true);
  await clock.setSystemTime("2030-05-04T07:00:00+08:00");
  await clock.runFor(30_000);
  expect(await page.evaluate(() => days)).toBe(3);
  await page.context().setOffline(false);
  expect(await page.evaluate(() => days)).toBe(4);
});

test("a field that goes away under the cursor leaves the screen as it should be", async ({ page }) => {
  await open(page);
  const text = await page.evaluate(() => {
    class Form extends PhoneView {
      readonly field = document.createElement("input");
      isSent = false;
      isLeft = false;
      content() {
        return this.isSent ? `sent, ${this.isLeft}` : this.field;
      }
    }
    const form = new Form();
    document.body.append(form.element);
    form.update();
    form.field.focus();
    form.field.onblur = () => {
      form.isLeft = true;
      form.update();
    };
    form.isSent = true;
    form.update();
    return form.element.textContent;
  });
  expect(text).toContain("sent, true");
});

declare global {
  var MyFactoryImpl: typeof import("../../mobile/client/core/MyFactoryImpl");
  var MyPhoneHandlerManager: typeof import("../../mobile/client/core/MyPhoneHandlerManager");
  var MySession: typeof import("../../mobile/client/core/MySession");
  var PhoneView: typeof import("../../mobile/client/core/ui/PhoneView").PhoneView;
  var PlaceHistory: typeof import("../../mobile/client/core/PlaceHistory");
  var SimpleActivityManager: typeof import("../../mobile/client/core/SimpleActivityManager");
  var UUser: typeof import("../../mobile/shared/model/UUser").UUser;
  var XxgzPlace: typeof import("../../mobile/client/core/places").XxgzPlace;
  var days: number;
  var shown: string[];
}
