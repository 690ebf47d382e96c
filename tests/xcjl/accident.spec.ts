import type { Page } from "@playwright/test";
import { addressOf, expect, tapTwice, test } from "../app";
import { logIn, nextCall, waitingOrders } from "../server";

const path = "qorvmobile/xcjlUploadImage";
const views = ["车头方向拍摄事故照片", "车尾方向拍摄事故照片", "车辆损伤细节位置照片"] as const;
const button = (page: Page, name: string) => page.getByRole("button", { name, exact: true });
const photos = (page: Page) => page.getByRole("img", { name: "已拍摄" });

async function takePhoto(page: Page, view: string) {
  const count = await photos(page).count();
  await page.getByRole("button", { name: view }).tap();
  await button(page, "拍照").tap();
  await expect(photos(page)).toHaveCount(count + 1);
}

test("photos of an accident survive what lies beside their form and a failure, and are sent once", async ({ page }) => {
  await logIn(page);
  await page.goto(addressOf("SetupSczpMainView"));
  for (const view of views) await takePhoto(page, view);
  await button(page, "拍摄样张").tap();
  await button(page, "上传照片").tap();
  await page.getByRole("button", { name: views[1] }).tap();
  await button(page, "删除").tap();
  await page.getByRole("dialog").getByRole("button", { name: "删除", exact: true }).tap();
  await expect(photos(page)).toHaveCount(2);
  await expect(button(page, "上传")).toBeDisabled();
  await takePhoto(page, views[1]);

  await nextCall(page, { method: path, reply: { status: 500, text: "" } });
  await button(page, "上传").tap();
  await expect(page.getByText("网络不给力，请检查您的网络")).toBeVisible();
  await button(page, "确定").tap();
  await expect(photos(page)).toHaveCount(3);

  // Without a word where the server has none
  await nextCall(page, { method: path, result: { code: "0", status: -1 } });
  await button(page, "上传").tap();
  await expect.poll(() => waitingOrders(page)).toBe(0);
  await expect(page.getByText("图片上传中")).toHaveCount(0);
  await expect(page.getByRole("alertdialog")).toHaveCount(0);

  let posts = 0;
  page.on("request", (request) => {
    if (request.url().endsWith(path)) posts++;
  });
  await tapTwice(page, button(page, "上传"));
  await expect(page.getByText("上传证据成功")).toBeVisible();
  expect(posts).toBe(1);
  await button(page, "返回").tap();
  await expect(page.getByText("事故现场照片")).toBeVisible();
  await expect(photos(page)).toHaveCount(0);
});

test("who has no mirror of his own reads why nothing was sent", async ({ page }) => {
  await logIn(page, "13800010003");
  await page.goto(addressOf("SetupSczpMainView"));
  await page.getByText("特A3M914").tap();
  await button(page, "提交").tap();
  await expect(page.getByText("选择车辆")).toHaveCount(0);
  await page.goto(addressOf("SetupSczpMainView"));
  for (const view of views) await takePhoto(page, view);
  await button(page, "上传").tap();
  await expect(page.getByText("您未购买Miravin后视镜功能")).toBeVisible();
});
