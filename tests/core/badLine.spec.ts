import type { Route } from "@playwright/test";
import { expect, setPhone, test } from "../app";
import { openSample, untilQuiet } from "../openSample";
import { logIn, nextCall, waitingOrders } from "../server";

test("what hangs on a bad line and breaks off after its return is asked for again", async ({ page }) => {
  const hanging: Route[] = [];
  let isBad = true;
  const hang = (route: Route) => (isBad ? void hanging.push(route) : route.continue());
  const comeAndGo = async () => {
    await setPhone(page, { network: false });
    await setPhone(page, { network: true });
  };
  const breakOff = () => Promise.all(hanging.splice(0).map((route) => route.abort()));
  await logIn(page);
  await page.route("**/remote/user", hang);
  await page.goto("/");
  // Who is logged in
  await expect.poll(() => hanging.length).toBe(1);
  await comeAndGo();
  await breakOff();
  await expect.poll(() => hanging.length).toBe(1);
  await hanging.pop()?.continue();
  // His numbers and his news
  await page.route("**/remote/traff", hang);
  await expect.poll(() => hanging.length).toBeGreaterThan(3);
  isBad = false;
  await comeAndGo();
  await breakOff();
  await expect(page.locator(".home_HomeSecondComponent_fp")).toHaveText(/3\s*笔\s*车辆违法\s*9\s*分/);
  await expect(page.getByRole("button", { name: "车辆违章" })).toContainText("4");
});

for (const [what, view, address, name] of [
  ["a fine's photo", "SetupSurveilPhotoView", "**/traff/surveilimage?*", "现场照片"],
  ["the captcha of a form", "SetupInputJszView", "**/user/validatecode?*", "点击更换验证码"],
] as const)
  test(`so is ${what}`, async ({ page }) => {
    await logIn(page);
    await page.goto("/");
    await untilQuiet(page);
    const hanging = new Promise<Route>((hold) => page.route(address, hold, { times: 1 }));
    await openSample(page, view);
    const picture = await hanging;
    await setPhone(page, { network: false });
    await setPhone(page, { network: true });
    await picture.abort();
    await expect(page.getByRole("img", { name }).or(page.getByRole("button", { name }))).toBeVisible();
  });

test("what a screen asks a moment before the network is really back fails without a word", async ({ page }) => {
  await logIn(page);
  await page.goto("/");
  await untilQuiet(page);
  await setPhone(page, { network: false });
  await openSample(page, "SetupQOXRecordView");
  await nextCall(page, { method: "loadQoxMsg", reply: { status: 500, text: "" } });
  await setPhone(page, { network: true });
  await expect(page.getByText("已自动匹配到Miravin")).toBeVisible();
  await expect(page.getByRole("alertdialog")).toHaveCount(0);
});

test("what a new day brings is asked for again, too", async ({ page, clock }) => {
  await logIn(page);
  await openSample(page, "SetupMybusinessView");
  await expect(page.getByText("交易成功").first()).toBeVisible();
  await setPhone(page, { network: false });
  await clock.fastForward("24:00:00");
  await nextCall(page, { method: "getUserBusiness", reply: { status: 500, text: "" } });
  await nextCall(page, { method: "getUserBusiness" });
  await setPhone(page, { network: true });
  await expect.poll(() => waitingOrders(page)).toBe(0);
});
