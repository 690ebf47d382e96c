import type { Page } from "@playwright/test";
import type * as listed from "../../mobile/client/traff/listed";
import { QuerySurveilRequest } from "../../mobile/shared/model/QuerySurveilRequest";
import { toDayText } from "../../server/cityTime";
import { vehicles } from "../../server/people";
import { addressOf, expect, pressBack, submitLogin, takePictures, tapTwice, test } from "../app";
import { changeUser } from "../changeUser";
import { openSample, untilOpen } from "../openSample";
import { captchaFor, holdAnswers, logIn, nextCall } from "../server";

const button = (page: Page, name: string | RegExp) => page.getByRole("button", { name, exact: true });
const title = (page: Page, name: string) => page.getByRole("heading", { level: 1, name });

/** One of the city's vehicles as a form asks about it. */
const vehicle = (hphm: string) =>
  QuerySurveilRequest.of({
    hphm,
    hpzl: "02",
    ccdjrq: toDayText(-Number(vehicles.find((own) => own.hphm === hphm)?.age)),
  });

async function query(page: Page, captcha?: string) {
  await page.getByLabel("验证码", { exact: true }).fill(captcha ?? (await captchaFor(page)));
  await tapTwice(page, button(page, "交通违法查询"));
}

test("a guest finds a car's fines, logs in to handle one, and is back in his list when it is paid", async ({
  page,
}) => {
  page.on("dialog", (payment) => payment.accept());
  await openSample<typeof listed>(page, "SetupQuerySurveilView", { listedVehicle: vehicle("特A8K356") });
  await takePictures(page, "older-form");
  await query(page, "----");
  await expect(page.getByText("验证码输入错误，请重新输入![M-02]")).toBeVisible();
  await button(page, "确定").tap();
  await expect(page.getByLabel("车牌号码")).toHaveValue("A8K356");
  await expect(button(page, "点击更换验证码")).toBeVisible();
  await query(page);
  await expect(title(page, "特A8K356")).toBeVisible();
  await takePictures(page, "older-list");
  await page.getByRole("button", { name: "08:42" }).tap();
  await expect(page.getByText("(1208)机动车不按交通信号灯规定通行的")).toBeVisible();
  await takePictures(page, "older-list-open");
  await untilOpen(page);
  await tapTwice(page, button(page, "办理"));
  await submitLogin(page, "13800010086");
  // As he has left it, and without another call
  await expect(page.getByText("处罚类型：非现场违法事实")).toBeVisible();
  await untilOpen(page);
  await button(page, "办理").tap();
  await expect(page.getByText("办理该笔违法需扣除驾驶证3分")).toBeVisible();
  await takePictures(page, "older-card");
  await untilOpen(page);
  await tapTwice(page, button(page, "下一步"));
  await expect(page.getByText("公安交通管理简易程序处罚决定书")).toBeVisible();
  await untilOpen(page);
  await button(page, "下一步").tap();
  await expect(page.getByText("交易成功")).toBeVisible();
  await untilOpen(page);
  await button(page, "返回").tap();
  await expect(title(page, "特A8K356")).toBeVisible();
  await expect(page.getByRole("button", { name: "17:15" })).toBeVisible();
  await expect(page.getByRole("button", { name: "08:42" })).toHaveCount(0);
});

test("a car without violations reads so, and the end of its inspection is kept", async ({ page }) => {
  await openSample<typeof listed>(page, "SetupQuerySurveilView", { listedVehicle: vehicle("特A6T208") });
  await query(page);
  await expect(page.getByText("亲，您的车辆没有违法")).toBeVisible();
  const kept = () => page.evaluate(() => localStorage['TraffSummary.{"phoneno":"","summarys":[]}']);
  await expect.poll(kept).toContain("yxqz");
});

test("a decided fine is paid with a card that isn't in the account", async ({ page }) => {
  page.on("dialog", (payment) => payment.accept());
  await logIn(page, "13800010005");
  await openSample<typeof listed>(page, "SetupSurveilListView", { listedVehicle: vehicle("特A9C535") });
  await button(page, "已确认违法").tap();
  await page.getByRole("button", { name: "16:30" }).tap();
  await button(page, "现场照片").tap();
  await expect(page.getByText("该笔违法记录无现场照片")).toBeVisible();
  await button(page, "确定").tap();
  await button(page, "办理").tap();
  await expect(title(page, "输入银行卡信息")).toBeVisible();
  await untilOpen(page);
  await page.getByLabel("银行卡号").fill("6200 0000 0000 0006");
  await button(page, "下一步").tap();
  await expect(page.getByText("请输入正确的银行卡号!")).toBeVisible();
  await button(page, "确定").tap();
  await page.getByLabel("银行卡号").fill("6200000000000005");
  await expect(page.getByLabel("银行卡号")).toHaveValue("6200 0000 0000 0005");
  await takePictures(page, "older-typed-card");
  await button(page, "下一步").tap();
  await expect(page.getByText("交易成功")).toBeVisible();
  await untilOpen(page);
  await button(page, "返回").tap();
  await expect(title(page, "特A9C535")).toBeVisible();
  await button(page, "已确认违法").tap();
  await expect(page.getByRole("button", { name: "09:20" })).toBeVisible();
  await expect(page.getByRole("button", { name: "16:30" })).toHaveCount(0);
});

test("a licence that is new to the account answers for a fine as soon as that has it", async ({ page }) => {
  await logIn(page, "13800010002");
  await openSample<typeof listed>(page, "SetupSurveilListView", { listedVehicle: vehicle("特A8K356") });
  await page.getByRole("button", { name: "08:42" }).tap();
  await button(page, "办理").tap();
  await page.getByLabel("驾驶证号").fill("900101199901010018");
  await page.getByRole("textbox", { name: "档案编号" }).fill("900100990101");
  await nextCall(page, { method: "modifyJSZAndDABM", delay: 1 });
  await button(page, "下一步").tap();
  await expect(page.getByText("保存驾驶证和档案编号成功！")).toBeVisible();
  await expect(page.getByText("办理该笔违法需扣除驾驶证3分")).toBeVisible();
});

test("who doesn't wait for his vehicles goes back home, and stays there when they come", async ({ page }) => {
  await logIn(page, "13800010001");
  await page.goto("/");
  const letCome = await holdAnswers(page, "getUserVehicleInfo");
  await openSample(page, "SetupQuerySurveilView");
  await expect(page.getByText("努力加载中")).toBeVisible();
  await pressBack(page);
  await expect(title(page, "车牌号码查询")).toBeVisible();
  await pressBack(page);
  await expect(title(page, "服务")).toBeVisible();
  const answer = page.waitForResponse("**/remote/traff");
  letCome();
  await answer;
  await untilOpen(page);
  await expect(title(page, "服务")).toBeVisible();
});

test("a vehicle is saved with its query, opened with a tap, and deleted after a long press", async ({ page }) => {
  await logIn(page);
  await openSample(page, "SetupQuerySurveilView");
  await expect(title(page, "交通违法")).toBeVisible();
  await untilOpen(page);
  await button(page, "添加车辆").tap();
  await expect(page.getByLabel("车牌号码")).toHaveValue("A");
  await untilOpen(page);
  await page.goBack();
  await openSample<typeof listed>(page, "SetupAddVehView", { listedVehicle: vehicle("特A6T208") });
  await page.getByLabel("车辆识别代码后六位", { exact: true }).fill("052208");
  await takePictures(page, "older-member-form");
  await query(page);
  await expect(page.getByText("亲，您的车辆没有违法")).toBeVisible();
  await expect(page.getByText("车辆收藏成功！")).toBeVisible();
  await openSample(page, "SetupVehListView");
  const row = page.getByRole("button", { name: "特A6T208" });
  await expect(row).toContainText("未处理共0笔");
  await takePictures(page, "older-vehicles");
  await row.dispatchEvent("pointerdown", { isPrimary: true, clientX: 50, clientY: 50 });
  const remove = page.locator(".ui-swipe", { has: row }).getByRole("button", { name: "删除" });
  await expect(remove).toBeInViewport({ ratio: 0.9 });
  await takePictures(page, "older-vehicles-deleting");
  await untilOpen(page);
  await remove.tap();
  await button(page, "确定").tap();
  await expect(row).toHaveCount(0);
  await page.getByRole("button", { name: "特A5R721" }).tap();
  await expect(title(page, "特A5R721")).toBeVisible();
});

test("a licence shows its state and its violations, and the next user of the phone finds nothing of it", async ({
  page,
}) => {
  await logIn(page, "13800010005");
  await openSample(page, "SetupJszView");
  await expect(page.getByText("姓名：*大勇")).toBeVisible();
  await takePictures(page, "older-licence");
  await button(page, "交通违法查询").tap();
  await expect(page.getByText("430.00元")).toBeVisible();
  await takePictures(page, "older-licence-list");
  await page.goBack();
  await button(page, /查询其他驾驶证/).tap();
  await untilOpen(page);
  await page.getByLabel("驾驶证号").fill("900101198805200124");
  await page.getByLabel("档案编号", { exact: true }).fill("900100123456");
  await page.getByLabel("验证码", { exact: true }).fill(await captchaFor(page));
  await button(page, "进行查询").tap();
  await expect(page.getByText("姓名：*小路")).toBeVisible();
  await takePictures(page, "older-other-licence");
  await changeUser(page, "13800010001");
  await page.evaluate((hash) => {
    location.hash = hash;
  }, addressOf("SetupJszView").slice(1));
  await expect(title(page, "驾驶证")).toBeVisible();
  await expect(page.getByLabel("驾驶证号")).toHaveValue("");
});
