import type { Page } from "@playwright/test";
import { addressOf, expect, setPhone, test } from "../app";
import { openSample } from "../openSample";
import { logIn, nextCall } from "../server";

const button = (page: Page, name: string) => page.getByRole("button", { name });

async function openSheet(page: Page, change: Parameters<typeof setPhone>[1] = {}) {
  await logIn(page);
  await openSample(page, "SetupUserSettingView");
  await setPhone(page, change);
  await button(page, "头像").tap();
}

test("the picture begins with a photo from the camera", async ({ page }) => {
  await openSheet(page);
  await button(page, "拍照").tap();
  await expect(page.getByText("图片加载中...")).toBeVisible();
  await expect(page).toHaveURL(addressOf("SetupUserPicView"));
});

for (const [name, change, message] of [
  ["without a network", { network: false }, "网络连接不给力"],
  ["with a forbidden camera", { cameraEnabled: false }, "允许Varnholt交警使用相机"],
  ["when no photo was taken", { takesPictures: false }, "获取图片失败,请重试"],
] as const)
  test(`${name} the user reads why there is no photo, and stays`, async ({ page }) => {
    await openSheet(page, change);
    await button(page, "拍照").tap();
    await expect(page.getByText(message)).toBeVisible();
    await expect(page.getByText("图片加载中...")).toBeHidden();
    await expect(page).toHaveURL(addressOf("SetupUserSettingView"));
  });

test("a logout that fails keeps the user; one that succeeds is for good", async ({ page }) => {
  await logIn(page);
  await openSample(page, "SetupUserSettingView");
  await nextCall(page, { method: "unLogin", reply: { status: 500, text: "" } });
  await button(page, "退出登录").tap();
  await button(page, "确定").tap();
  await expect(page.getByText("林小路")).toBeVisible();
  await button(page, "退出登录").tap();
  await expect(button(page, "注册")).toBeVisible();
  await page.goto(addressOf("SetupUserSettingView"));
  await page.reload();
  await expect(button(page, "退出登录")).toBeHidden();
  await expect(page).toHaveURL(addressOf("SetupRealNameUserView"));
});
