import type { Page } from "@playwright/test";
import { InsuranceRemoteServer } from "../../mobile/shared/InsuranceRemoteServer";
import { UserInfo } from "../../mobile/shared/model/insurance/UserInfo";
import type { UUser } from "../../mobile/shared/model/UUser";
import { UserRemoteService } from "../../mobile/shared/UserRemoteService";
import { addressOf, expect, setPhone, takePictures, tapTwice, test } from "../app";
import { untilQuiet } from "../openSample";
import { callServer, logIn, nextCall } from "../server";

const cards = (page: Page) => page.getByRole("button", { name: "已服务" });
const back = (page: Page) => page.getByRole("button", { name: "返回" }).tap();

test("a resident looks through the managers near by, reads an offer and binds one", async ({ page }) => {
  await logIn(page, "13800010001");
  await page.goto(addressOf("SetupManagerNearbyView"));
  await expect(cards(page)).toHaveCount(20);
  await takePictures(page, "managers");
  await page.getByRole("button", { name: "查看更多" }).tap();
  await page.getByRole("button", { name: "查看更多" }).tap();
  await expect(cards(page)).toHaveCount(45);
  // Further pages know who chats, too
  await expect(page.getByRole("button", { name: "发消息给" })).toHaveCount(41);

  await page.getByRole("button", { name: "孟西洲" }).first().tap();
  await expect(page.getByText("每天从桥西开到桥东")).toBeVisible();
  await takePictures(page, "manager");
  await page.getByRole("button", { name: "过桥通勤险" }).tap();
  await expect(page.getByText("送两次桥上拖车")).toBeVisible();
  await takePictures(page, "offer");
  await back(page);
  await tapTwice(page, page.getByRole("button", { name: "绑定" }));
  await expect(page.getByRole("button", { name: "解绑" })).toBeVisible();

  await back(page);
  await expect(cards(page)).toHaveCount(44);
  await expect(page.getByRole("button", { name: "孟西洲" })).toHaveCount(0);
  await expect(page.getByRole("button", { name: "钟望江" }).first()).toBeInViewport();

  await setPhone(page, { network: false });
  await page.goto(addressOf("SetupManagerQueryView"));
  await expect(page.getByRole("searchbox")).toBeVisible();
  await page.goto(addressOf("SetupManagerNearbyView"));
  await expect(cards(page)).toHaveCount(20);
  await expect(page.getByRole("button", { name: "发消息给" })).toHaveCount(0);
});

test("who looks for a number before the managers near by have come finds them on his way back", async ({ page }) => {
  await logIn(page);
  await nextCall(page, { method: "getInsureUserList", delay: 1 });
  await page.goto(addressOf("SetupManagerNearbyView"));
  const lookAway = async () => {
    await page.getByRole("button", { name: "通过手机号码查找客户经理" }).tap();
    await expect(page.getByRole("searchbox")).toBeVisible();
  };
  await lookAway();
  await back(page);
  await expect(cards(page).first()).toBeVisible();
  await untilQuiet(page);

  // Also those whom he has asked for anew: he hears of the second search, as it fails
  await nextCall(page, { method: "getInsureUserList", delay: 3 });
  const asked = page.waitForRequest("**/remote/insurance");
  await page.getByRole("button", { name: "刷新" }).press("Enter");
  await asked;
  await lookAway();
  await nextCall(page, { method: "getInsureUserList", reply: { status: 500, text: "" } });
  await back(page);
  await expect(page.getByText("网络不给力")).toBeVisible();
});

test("who reads about one of those who were found last goes on beside him, also when the new search has failed", async ({
  page,
}) => {
  await logIn(page, "13800010001");
  await page.goto(addressOf("SetupManagerNearbyView"));
  await expect(cards(page)).toHaveCount(20);
  await nextCall(page, { method: "getInsureUserList", reply: { status: 500, text: "" } });
  await page.reload();
  await expect(page.getByText("网络不给力")).toBeVisible();
  await page.getByRole("button", { name: "查看更多" }).tap();
  await expect(cards(page)).toHaveCount(40);
  await cards(page).nth(30).tap();
  await expect(page.getByRole("button", { name: "绑定" })).toBeVisible();
  await back(page);
  await expect(cards(page).nth(30)).toBeInViewport();
});

test("a manager is found by his number, refuses, and the former one stays until he is released", async ({ page }) => {
  await logIn(page);
  await page.goto(addressOf("SetupManagerQueryView"));
  const field = page.getByRole("searchbox");
  const search = async (number: string) => {
    await field.fill(number);
    await page.getByRole("button", { name: "搜索" }).tap();
  };
  await search("1380001010");
  await expect(page.getByText("手机号码格式错误")).toBeVisible();
  await page.getByRole("button", { name: "确定" }).tap();
  await search("13800010199");
  await expect(page.getByText("对不起，无搜索结果")).toBeVisible();

  await search("13800010106");
  await page.getByRole("button", { name: "沈佩兰" }).first().tap();
  await page.getByRole("button", { name: "绑定" }).tap();
  await page.getByRole("button", { name: "确定" }).tap();
  await expect(page.getByText("绑定失败")).toBeVisible();
  await expect(page.getByRole("button", { name: "绑定" })).toBeVisible();
  await back(page);
  await expect(field).toHaveValue("13800010106");

  await search("13800010101");
  await page.getByRole("button", { name: "周明澜" }).first().tap();
  const release = page.getByRole("button", { name: "解绑" });
  await nextCall(page, { method: "bindInsure", reply: { status: 500, text: "" } });
  await release.tap();
  await page.getByRole("button", { name: "确定" }).tap();
  await expect(page.getByText("解绑失败")).toBeVisible();
  await release.tap();
  await expect(page.getByText('确定要解绑当前客户经理"周明澜"')).toBeVisible();
  await page.getByRole("button", { name: "确定" }).tap();
  await expect(page.getByRole("button", { name: "绑定" })).toBeVisible();

  // Who leaves before the answer hears of it on the next screen
  await nextCall(page, { method: "bindInsure", delay: 2 });
  await page.getByRole("button", { name: "绑定" }).tap();
  await page.keyboard.press("Escape");
  await back(page);
  await page.getByRole("button", { name: "周明澜" }).first().tap();
  await expect(page.getByText("绑定成功")).toBeVisible();
  await expect(release).toBeVisible();

  // On another phone he binds somebody else, who stays
  const { userId: id } = (await callServer(page, UserRemoteService, "current")) as UUser;
  await callServer(page, InsuranceRemoteServer, "bindInsure", UserInfo.of({ id }), 203, true);
  await release.tap();
  await page.getByRole("button", { name: "确定" }).tap();
  await expect(page.getByText("解绑失败")).toBeVisible();
  await page.getByRole("button", { name: "绑定" }).tap();
  await expect(page.getByText("以前的客户经理会自动解绑")).toBeVisible();
});
