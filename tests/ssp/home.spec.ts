import { addressOf, expect, test } from "../app";
import { openSample, untilOpen } from "../openSample";
import { logIn, nextCall } from "../server";

const news = "随手一拍，路灯当晚就亮了";

test("a guest reads the news of photos, and is asked to log in for his reports", async ({ page }) => {
  await page.goto(addressOf("SetupSspHomeView"));
  await expect(page.getByText(news)).toBeVisible();
  await page.getByRole("button", { name: "拍摄记录" }).tap();
  await expect(page.getByRole("alertdialog")).toContainText("登陆超时，请重新登陆!");
});

test("the news stay on the phone, and nothing newer doesn't hide them", async ({ page }) => {
  await logIn(page);
  await nextCall(page, { method: "getServiceNewsCards", delay: 1 });
  await openSample(page, "SetupSspHomeView");
  await expect(page.getByText("暂未有相关的服务信息")).toBeHidden();
  await expect(page.getByText(news)).toBeVisible();
  await openSample(page, "SetupSampleView");
  await nextCall(page, { method: "getServiceNewsCards", reply: { status: 500, text: "" } });
  await page.goto(addressOf("SetupSspHomeView"));
  await untilOpen(page);
  await expect(page.getByText(news)).toHaveCount(1);
  await expect(page.getByRole("alertdialog")).toBeHidden();
});
