import type * as scenePhoto from "../../mobile/client/traff/scenePhoto";
import { addressOf, expect, tapTwice, test } from "../app";
import { openSample, untilQuiet } from "../openSample";
import { logIn } from "../server";
import { serialOf } from "./samples";

test("a violation's photo fits the screen, and a double tap shows it as it was taken", async ({ page }) => {
  await openSample(page, "SetupSurveilPhotoView");
  const photo = page.getByRole("img", { name: "现场照片" });
  const share = page.getByRole("button", { name: "分享" });
  await expect(share).toBeVisible();
  await tapTwice(page, photo);
  await expect(share).toBeHidden();
  expect(await photo.evaluate(({ clientWidth }) => clientWidth)).toBe(1600);
  await tapTwice(page, page.locator(".scenephoto"));
  await share.tap();
  await expect(page.getByRole("dialog", { name: "分享到" })).toBeVisible();
});

test("a small photo stays as it is, and a missing one says so", async ({ page }) => {
  const open = (photographed: string) => openSample<typeof scenePhoto>(page, "SetupSurveilPhotoView", { photographed });
  await open(serialOf(12, "19:26"));
  await expect(page.getByRole("img", { name: "现场照片" })).toBeVisible();
  await expect(page.getByRole("button", { name: "分享" })).toBeHidden();
  await open(serialOf(33, "21:40"));
  await expect(page.getByRole("img", { name: "暂无现场照片" })).toBeVisible();
});

test("without a network nobody says that there is no photo, and it comes when the network is back", async ({
  page,
}) => {
  await logIn(page);
  await openSample(page, "SetupQueryViolationsView");
  await expect(page.getByRole("button", { name: "现场照片" })).toBeVisible();
  await untilQuiet(page);
  await page.context().setOffline(true);
  await page.getByRole("button", { name: "现场照片" }).tap();
  await expect(page.getByRole("button", { name: "重试" })).toBeVisible();
  await page.context().setOffline(false);
  const photo = page.getByRole("img", { name: "现场照片" });
  await expect(page.getByRole("button", { name: "分享" })).toBeVisible();
  await tapTwice(page, photo);
  await expect(page.getByRole("button", { name: "分享" })).toBeHidden();
});

test("without a violation there is no photo to see", async ({ page }) => {
  await page.goto(addressOf("SetupSurveilPhotoView"));
  await expect(page.getByRole("button", { name: "登录" })).toBeVisible();
});
