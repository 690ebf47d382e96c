import type { Page } from "@playwright/test";
import { expect, stopTime, test } from "../app";

// The page stands on a desk, not in a hand
test.use({ viewport: { width: 1400, height: 900 }, isMobile: false, hasTouch: false });

const appOf = (page: Page) => page.frameLocator("iframe");
const button = (page: Page, name: string) => page.getByRole("button", { name });

test("the app stays on its screen through a reload, and going back never leaves the page", async ({ page }) => {
  await page.goto("/device#UserPlace:SetupLoginView");
  await expect(appOf(page).getByRole("button", { name: "返回" })).toBeVisible();
  await page.reload();
  await expect(appOf(page).getByRole("button", { name: "返回" })).toBeVisible();

  // The Escape that ends an input method's composition is none of the app's
  await appOf(page)
    .locator("body")
    .evaluate((body) => body.dispatchEvent(new KeyboardEvent("keydown", { key: "Escape", isComposing: true })));
  await expect(page).toHaveURL("/device#UserPlace:SetupLoginView");
  await page.getByLabel("Longitude").press("Escape");
  await expect(appOf(page).getByRole("button", { name: "登录" })).toBeVisible();
  await expect(page).toHaveURL("/device#HomePlace:SetupPreLoginView");
});

test("a laptop's window shows all of the phone, and a tap lands where it should", async ({ page }) => {
  await page.setViewportSize({ width: 1366, height: 660 });
  await page.goto("/device");
  await expect(page.locator("main")).toBeInViewport({ ratio: 1 });
  await appOf(page).getByRole("button", { name: "登录" }).click();
  await expect(appOf(page).getByRole("button", { name: "返回" })).toBeVisible();
});

test("a mouse swipes as a finger does, and taps nothing by it", async ({ page }) => {
  await page.goto("/device#VersionPlace:SetupVersionView");
  const swipe = async (from: number, to: number, next: string) => {
    await page.mouse.move(from, 400);
    await page.mouse.down();
    await page.mouse.move(to, 400, { steps: 5 });
    await page.mouse.up();
    await expect(appOf(page).getByRole("img", { name: next })).toBeInViewport({ ratio: 1 });
  };
  await expect(appOf(page).getByRole("img", { name: "车辆违章" })).toBeInViewport({ ratio: 1 });
  await swipe(350, 200, "驾驶证");
  await swipe(350, 200, "行车记录");
  await swipe(350, 200, "行车记录"); // a tap would leave the guide
  await swipe(200, 350, "驾驶证");
});

test("who stands among the people logs in, until the first day comes back: then all his phones begin anew", async ({
  page,
  context,
}) => {
  await page.goto("/device#UserPlace:SetupLoginView");
  const phoneNo = await page.getByLabel("Phone number").innerText();
  await appOf(page).getByLabel("手机号码").fill(phoneNo);
  const password = await page.getByLabel("Password").innerText();
  await appOf(page).getByLabel("登录密码").fill(password);
  await appOf(page).getByRole("button", { name: "登录" }).click();
  const home = (page: Page) => appOf(page).getByRole("button", { name: "服务" });
  await expect(home(page)).toBeVisible();
  const other = await context.newPage();
  await other.goto("/device#HomePlace:SetupHomeView");
  await expect(home(other)).toBeVisible();
  await button(page, "Back to the first day").click();
  for (const desk of [page, other]) await expect(appOf(desk).getByRole("button", { name: "注册" })).toBeVisible();
});

test("the second back in time leaves the app, and it opens again", async ({ page, clock }) => {
  await page.goto("/device");
  await expect(appOf(page).getByRole("button", { name: "登录" })).toBeVisible();
  await stopTime(page, clock);
  await button(page, "Back Esc").click();
  await expect(appOf(page).getByText("再按一次退出应用")).toBeVisible();
  await clock.runFor(1000);
  await button(page, "Back Esc").click();
  await clock.resume();
  await button(page, "Open the app").click();
  await expect(appOf(page).getByRole("button", { name: "登录" })).toBeVisible();
});

test("without a network the server is out of reach but files load", async ({ page }) => {
  await page.goto("/device");
  const login = appOf(page).getByRole("button", { name: "登录" });
  const callServer = () =>
    login.evaluate(() =>
      fetch("/remote/user").then(
        () => "answer",
        () => "none",
      ),
    );
  expect(await callServer()).toBe("answer");
  await page.getByLabel("Network").uncheck();
  await expect(appOf(page).getByText("您的网络未连接!")).toBeVisible();
  expect(await callServer()).toBe("none");
  await page.getByLabel("Network").check();
  await expect(appOf(page).getByText("您的网络恢复正常!")).toBeVisible();
  await page.getByLabel("Network").uncheck();
  await login.click();
  await expect(appOf(page).getByRole("button", { name: "返回" })).toBeVisible();
});

test("a phone that is never ready says so", async ({ page, clock }) => {
  await page.goto("/device");
  await page.getByLabel("Ready").selectOption("never");
  await button(page, "Start the app again").click();
  // Again until the app runs
  await expect(async () => {
    await clock.runFor(11_000);
    await expect(appOf(page).getByRole("alertdialog")).toBeVisible({ timeout: 200 });
  }).toPass();
});

test("a payment comes into sight wherever the page is scrolled, until the user ends it", async ({ page }) => {
  await page.setViewportSize({ width: 1366, height: 660 });
  await page.goto("/device");
  await page.getByLabel("Method").scrollIntoViewIfNeeded();
  const result = appOf(page)
    .getByRole("button", { name: "登录" })
    .evaluate(
      () =>
        new Promise((resolve) => {
          globalThis.firePayCallbackEvent = resolve;
          globalThis.JsProxy?.doUpPay("201501010001");
        }),
    );
  await expect(page.getByText('doUpPay("201501010001")')).toBeVisible();
  await expect(button(page, "Cancel")).toBeInViewport({ ratio: 1 });
  await button(page, "Cancel").click();
  expect(await result).toBe("cancel");
  await expect(button(page, "Cancel")).toBeHidden();
});

test("the camera sees what the screen is there for", async ({ page }) => {
  await page.goto("/device#CameraPlace:SetupPwtView");
  const takePhoto = () =>
    appOf(page)
      .locator("body")
      .evaluate(async () => {
        const request = { from: "camera", as: "address", width: 300, height: 200, quality: 50 } as const;
        const photo = await new Promise<string>((resolve, reject) =>
          phoneBridge?.takePicture?.({ ...request, upright: true, edit: false }, resolve, () => reject()),
        );
        const image = Object.assign(new Image(), { src: photo });
        await image.decode();
        return { photo, size: [image.width, image.height] };
      });
  await expect(appOf(page).locator(".ui-screen")).toBeVisible();
  const front = await takePhoto();
  expect(front.size).toEqual([150, 200]);
  await page.getByLabel("Held upright").uncheck();
  expect((await takePhoto()).size).toEqual([267, 200]);
  await page.getByLabel("Before it").selectOption("Somebody");
  expect((await takePhoto()).photo).not.toBe(front.photo);
});

test("what the app shares opens on the desk, whatever its text holds", async ({ page }) => {
  await page.goto("/device");
  await appOf(page)
    .getByRole("button", { name: "登录" })
    .evaluate(() => {
      JsProxy?.sendToWX("One", "localPic", "https://city.test/one", false);
      JsProxy?.shareTOQQHY("Two #2#https://city.test/fx.png#https://city.test/two#x");
    });
  await expect(page.getByRole("link", { name: "https://city.test/one" })).toBeVisible();
  await expect(page.getByText("QQ Two #2")).toBeVisible();
  await expect(page.getByRole("link", { name: "https://city.test/two#x" })).toBeVisible();
});
