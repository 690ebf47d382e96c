import type { Page } from "@playwright/test";
import { addressOf, expect, submitLogin, takePictures, test, tile } from "../app";
import { changeUser } from "../changeUser";
import { openSample, untilOpen, untilQuiet } from "../openSample";
import { logIn, sendNews } from "../server";

const button = (page: Page, name: string) => page.getByRole("button", { name, exact: true });

async function fill(page: Page, name: string, phone: string, plate: string) {
  await page.getByLabel("姓名").fill(name);
  await page.getByLabel("手机号码").fill(phone);
  await page.getByLabel("车牌号码").fill(plate);
  await button(page, "下一步").tap();
}

test("from the offer to a paid deposit and its confirmation; a cancelled one leads back to the offer", async ({
  page,
}) => {
  await logIn(page, "13800010006");
  let isPaid = false;
  page.on("dialog", (dialog) => (isPaid ? dialog.accept() : dialog.dismiss()));
  await page.goto("/");
  await untilQuiet(page);
  await tile(page, "行车记录").tap();
  await page.getByRole("button", { name: /订金500元/ }).tap();
  await untilOpen(page);
  await button(page, "立即预订").tap();
  await untilOpen(page);
  await expect(page.getByLabel("手机号码")).toHaveValue("13800010006");
  await takePictures(page, "preorder-form");
  await fill(page, "沈禾", "13800010006", "2h61");
  await expect(page.getByText("车牌号码格式错误")).toBeVisible();
  await button(page, "确定").tap();
  await fill(page, "沈禾", "13800010006", "0x000");
  await expect(page.getByText("没有查到该车牌号码的登记信息")).toBeVisible();
  await button(page, "确定").tap();
  await fill(page, "沈禾", "13800010006", "8k356");
  await expect(page.getByText("已有一台Miravin后视镜")).toBeVisible();
  await button(page, "确定").tap();
  await fill(page, "沈禾", "13800010006", "2h619");
  await expect(page.getByText("￥500")).toBeVisible();
  await untilOpen(page);
  await takePictures(page, "preorder-deposit");
  await button(page, "支付").tap();
  await expect(page.getByText("您取消了交易，交易取消成功!")).toBeVisible();
  await untilOpen(page);
  await button(page, "返回").tap();
  await expect(page.getByRole("heading", { name: "服务新闻" })).toBeVisible();
  await untilOpen(page);

  isPaid = true;
  await button(page, "立即预订").tap();
  await untilOpen(page);
  await expect(page.getByLabel("车牌号码")).toHaveValue("2H619");
  await button(page, "下一步").tap();
  await expect(page).toHaveURL(addressOf("SetupPreOrderPayView"));
  await untilOpen(page);
  await button(page, "支付").tap();
  await expect(page.getByText("交易成功")).toBeVisible();
  await expect(page.getByText("500.00元")).toBeVisible();
  await untilOpen(page);
  await takePictures(page, "preorder-paid");
  await button(page, "返回").tap();
  await expect(page.getByText("您已完成预购，预期")).toBeVisible();
  await untilOpen(page);
  await takePictures(page, "preorder-confirmed");

  // The form says from now on that it is done, and leads here
  await button(page, "预约信息").tap();
  await untilOpen(page);
  await button(page, "下一步").tap();
  await expect(page.getByText("已完成预购")).toBeVisible();
  await button(page, "继续").tap();
  await expect(page.getByText("您已完成预购，预期")).toBeVisible();
});

test("a guest fills in the form, logs in to pay, and nobody after him sees what he typed", async ({ page }) => {
  page.on("dialog", (dialog) => dialog.accept());
  await openSample(page, "SetupPreOrderQueryView");
  await fill(page, "林小路", "13900000001", "4f037");
  await expect(page).toHaveURL(addressOf("SetupPreOrderPayView"));
  await untilOpen(page);
  await button(page, "支付").tap();
  await expect(page.getByText("登陆超时，请重新登陆!")).toBeVisible();
  await button(page, "确定").tap();
  await submitLogin(page, "13800010086");
  await expect(page).not.toHaveURL(addressOf("SetupLoginView"));
  await untilOpen(page);
  await openSample(page, "SetupPreOrderQueryView");
  await expect(page.getByLabel("姓名")).toHaveValue("林小路");
  await expect(page.getByLabel("手机号码")).toHaveValue("13900000001");
  await expect(page.getByLabel("车牌号码")).toHaveValue("4F037");
  await changeUser(page, "13800010001");
  await openSample(page, "SetupPreOrderQueryView");
  await expect(page.getByLabel("姓名")).toHaveValue("");
  await expect(page.getByLabel("手机号码")).toHaveValue("13800010001");
});

test("who has paid the deposit under another number reads with which one to log in", async ({ page }) => {
  await logIn(page, "13800010006");
  page.on("dialog", (dialog) => dialog.accept());
  await openSample(page, "SetupPreOrderQueryView");
  await fill(page, "罗帆", "13900000001", "4f037");
  await expect(page).toHaveURL(addressOf("SetupPreOrderPayView"));
  await untilOpen(page);
  await button(page, "支付").tap();
  await expect(page.getByText("交易成功")).toBeVisible();
  await sendNews(page, "hljs_close");
  await openSample(page, "OrderListView");
  await page.getByRole("button", { name: "13900000001" }).tap();
  await expect(page.getByText("您已完成购买，请使用购买时的手机号码登录")).toBeVisible();
});
