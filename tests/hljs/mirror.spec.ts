import type { Page } from "@playwright/test";
import { addressOf, expect, pressBack, setPhone, takePictures, tapTwice, test } from "../app";
import { openSample, untilOpen } from "../openSample";
import { logIn, nextCall, sendNews, stateOf, tell } from "../server";

const button = (page: Page, name: string | RegExp) => page.getByRole("button", { name });

interface Mirror {
  serial: string;
  owner: string;
  isHis: boolean;
}

const mirrorsOf = async (page: Page) => (await stateOf(page)).mirrors as Mirror[];

/** Types the code into the mirror on the desk. */
async function activateMirror(page: Page, code: string) {
  const own = (await mirrorsOf(page)).find(({ isHis }) => isHis);
  await tell(page, "activateMirror", { serial: own?.serial, code });
}

test("an owner takes his mirror from the order to its first drive, releases it and activates it again", async ({
  page,
}) => {
  await logIn(page, "13800010001");
  await openSample(page, "SetupHljsServiceView");
  await button(page, "提货凭证").tap();
  await expect(page.getByText("周一鸣")).toBeVisible();
  await takePictures(page, "mirror-voucher");
  await page.goBack();
  await button(page, "订单").tap();
  await button(page, /已购买/).tap();
  await untilOpen(page);
  await takePictures(page, "mirror-installation");

  await page.getByLabel("安装网点编码").fill("1200");
  await button(page, "保存").tap();
  await expect(page.getByText("网点编号错误，请重新输入。")).toBeVisible();
  await button(page, "确定").tap();
  await page.getByLabel("安装网点编码").fill("1201");
  await button(page, "保存").tap();
  await expect(page.getByText("您选择了石泉汽修")).toContainText("地址：云桥区石泉街");
  await button(page, "确定并返回").tap();
  await expect(page.getByText("提交成功")).toBeVisible();
  await button(page, "确定").tap();
  // It isn't asked for again on the way back
  await page.goBack();
  await button(page, "订单").tap();

  await button(page, /已安装/).tap();
  await button(page, "立即登记").tap();
  await page.getByLabel("姓名").fill("周一鸣");
  await button(page, "保存").tap();
  await expect(page.getByText("车主驾驶证不能为空")).toBeVisible();
  await button(page, "确定").tap();
  await page.getByLabel("驾驶证号").fill("900101199001010012");
  await page.getByLabel("档案编号", { exact: true }).fill("900100222333");
  await button(page, "承保公司").tap();
  await button(page, "望岳车险").tap();
  await expect(button(page, "承保公司")).toContainText("望岳车险");
  await expect(page.getByLabel("姓名")).toHaveValue("周一鸣");
  await takePictures(page, "mirror-registration");
  await button(page, "保存").tap();

  const code = (await page.locator(".mirror_code").filter({ hasText: /\d{8}/ }).textContent()) ?? "";
  await takePictures(page, "mirror-code");
  await activateMirror(page, code);
  await untilOpen(page);
  await button(page, "评价").tap();
  await expect(button(page, "提交")).toBeDisabled();
  await page.getByLabel("4星").tap();
  await button(page, "提交").tap();
  await expect(page.getByText("提交成功，感谢您的热情参与！")).toBeVisible();
  await takePictures(page, "mirror-rating");
  await untilOpen(page);
  await button(page, "激活").tap();
  await untilOpen(page);
  await button(page, "订单").tap();
  await button(page, /已激活/).tap();

  await nextCall(page, { method: "HljsUnbunding", reply: { status: 500, text: "" } });
  for (const answer of ["解绑失败，请重试!", "解绑成功!"]) {
    await button(page, "解除绑定").tap();
    await button(page, "继续").tap();
    await expect(page.getByText(answer)).toBeVisible();
    await pressBack(page); // the phone's back key does what the button does
  }
  await button(page, /已获得激活码/).tap();
  await expect(page.getByText(code)).toBeVisible();
  await activateMirror(page, code);
  await untilOpen(page);
  await button(page, "订单").tap();
  await expect(button(page, /已激活/)).toBeVisible();
});

for (const view of ["SetupHljsRegisterInfoView", "SetupMiravhsjView", "SetupQOXRecordDetailView"] as const)
  test(`the choice of an insurer leads back to its row in ${view}`, async ({ page }) => {
    await logIn(page);
    await page.setViewportSize({ width: 390, height: 480 });
    await openSample(page, view);
    await button(page, "承保公司").evaluate((row) => row.scrollIntoView());
    const form = page.locator(".ui-scroll");
    const top = await form.evaluate(({ scrollTop }) => scrollTop);
    expect(top).toBeGreaterThan(0);
    await button(page, "承保公司").tap();
    await button(page, "望岳车险").tap();
    await expect(button(page, "承保公司")).toContainText("望岳车险");
    await untilOpen(page);
    await expect.poll(() => form.evaluate(({ scrollTop }) => scrollTop)).toBe(top);
  });

test("a car that is new to the account is registered with the mirror, and shows on the home page", async ({ page }) => {
  await logIn(page, "13800010005");
  await openSample(page, "OrderListView");
  await button(page, /特A2F683/).tap();
  await button(page, "立即登记").tap();
  await page.getByLabel("车辆识别代码", { exact: true }).fill("000000");
  await button(page, "保存").tap();
  await expect(page.getByText("车牌号码与车辆识别代码不符，请核对后重新输入！")).toBeVisible();
  await button(page, "确定").tap();
  await page.getByLabel("车辆识别代码", { exact: true }).fill("065683");
  await button(page, "保存").tap();
  await expect(page.locator(".mirror_code")).toHaveText(/\d{8}/);
  await openSample(page, "SetupHomeView");
  await expect(page.getByText("特A2F683").first()).toBeVisible();
});

test("who bought with another number reads with which one to log in; a failure doesn't look like no order", async ({
  page,
}) => {
  await logIn(page, "13800010003");
  await nextCall(page, { method: "listHljsOrder", reply: { status: 500, text: "" } });
  await openSample(page, "OrderListView");
  await expect(page.getByRole("alert")).toBeVisible();
  await expect(page.getByText("您尚未购买Miravin后视镜")).toHaveCount(0);
  await button(page, "重试").tap();
  await button(page, /13800010012/).tap();
  await expect(page.getByText("请使用购买时的手机号码登录")).toBeVisible();
  await expect(page.getByRole("definition").filter({ hasText: "13800010012" })).toBeVisible();
});

test("the desk delivers a mirror for the user's car", async ({ page }) => {
  await logIn(page);
  await openSample(page, "OrderListView");
  await expect(button(page, /特A8K356/)).toHaveCount(1);
  await sendNews(page, "hljs_close");
  await openSample(page, "SetupHljsCardMessage");
  await expect(page.getByText("特A8K356")).toBeVisible();
});

test("the map of workshops knows them without a position and without a network", async ({ page }) => {
  await logIn(page);
  await page.addInitScript(() => sessionStorage.setItem("phone", JSON.stringify({ positionAnswer: "refusal" })));
  await openSample(page, "SetupMountPointView");
  const workshop = page.getByRole("button", { name: "石泉汽修" });
  await workshop.tap();
  await expect(page.getByText("石泉街260号")).toBeVisible();
  await takePictures(page, "mirror-workshop");
  await pressBack(page);
  await expect(page.getByText("石泉街260号")).toHaveCount(0);
  await button(page, "定位").tap();
  await expect(page.getByText("您不允许地理定位")).toBeVisible();

  await openSample(page, "SetupHljsServiceView");
  await setPhone(page, { network: false });
  await openSample(page, "SetupMountPointView");
  await expect(workshop).toBeVisible();
});

test("without a network the orders lead back to their service, and the next step back to the home page", async ({
  page,
}) => {
  await logIn(page);
  await openSample(page, "SetupHomeView");
  await openSample(page, "SetupHljsServiceView");
  await setPhone(page, { network: false });
  await button(page, "订单").tap();
  await expect(page).toHaveURL(addressOf("OrderListView"));
  await expect(page).toHaveURL(addressOf("SetupHljsServiceView"));
  await untilOpen(page);
  await page.goBack();
  await expect(page).toHaveURL(addressOf("SetupHomeView"));
});

test("photos of the papers are sent at the second try, and once for two taps", async ({ page }) => {
  await logIn(page);
  await openSample(page, "SetupHljsTakePicView");
  await button(page, "上传").tap();
  await expect(page.getByText("请拍摄行驶证正副页照片")).toBeVisible();
  await button(page, "确定").tap();
  for (const paper of ["行驶证", "驾驶证"]) {
    await button(page, paper).tap();
    await button(page, "拍照").last().tap();
    await expect(button(page, paper).getByAltText("已拍摄")).toBeVisible();
  }
  await takePictures(page, "mirror-certificates");
  await nextCall(page, { method: "Hljs/uploadData", reply: { status: 500, text: "" } });
  await button(page, "上传").tap();
  await expect(page.getByText("提交失败")).toBeVisible();
  await button(page, "确定").tap();
  let posts = 0;
  page.on("request", (request) => {
    if (request.url().includes("Hljs/uploadData")) posts++;
  });
  await tapTwice(page, button(page, "上传"));
  await expect(page).toHaveURL(addressOf("OrderListView"));
  expect(posts).toBe(1);
});

test("a mirror is bound by its serial number; that of somebody else is refused", async ({ page }) => {
  await logIn(page, "13800010001");
  const mirrors = await mirrorsOf(page);
  const serialOf = (name: string) => mirrors.find(({ owner }) => owner === name)?.serial ?? "";
  const type = async (serial: string) => {
    await page.getByLabel("序列号").fill(serial);
    await button(page, "下一步").tap();
  };
  await openSample(page, "SetupQOXRecordView");
  await type(serialOf("林小路"));
  await expect(page.getByText("Miravin所登记的手机号码、车牌号码与")).toBeVisible();
  await button(page, "确定").tap();

  await type(serialOf("周一鸣"));
  const name = page.getByLabel("姓名").first();
  await expect(name).toBeVisible();
  // Nothing changed: it closes at once
  await button(page, "返回").tap();
  await type(serialOf("周一鸣"));
  await expect(name).toBeVisible();
  await name.fill("周一");
  await button(page, "返回").tap();
  await button(page, "取消").tap();
  await type(serialOf("周一鸣"));
  await expect(name).toBeVisible();
  await expect(name).toHaveValue("");
  await name.fill("周一鸣");
  await takePictures(page, "mirror-owner");
  await button(page, "返回").tap();
  await button(page, "确定").tap();
  await expect(page.getByText("登记资料成功！")).toBeVisible();
  await button(page, "确定").tap();

  // As on another phone
  await page.evaluate(() => {
    for (const key of Object.keys(localStorage)) if (key.startsWith("QoxImeiInfo")) localStorage.removeItem(key);
  });
  await openSample(page, "SetupQOXRecordView");
  await expect(page.getByText("已自动匹配到Miravin")).toBeVisible();
  await button(page, serialOf("周一鸣")).tap();
  await expect(name).toHaveValue("周一鸣");
});
