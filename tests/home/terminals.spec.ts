import { addressOf, expect, takePictures, test } from "../app";
import { nextCall } from "../server";

test("terminals that didn't come can be asked for again on their map", async ({ page }) => {
  await nextCall(page, { method: "getAddrssInfo", reply: { status: 500, text: "" } });
  await page.goto(addressOf("SetupTerminalMapView"));
  await expect(page.getByRole("alert")).toBeVisible();
  await takePictures(page, "terminals-failed");
  await page.getByRole("button", { name: "重试" }).tap();
  await expect(page.getByRole("alert")).toBeHidden();
  await expect(page.getByRole("button", { name: /服务站|终端|大厅/ }).first()).toBeAttached();
  await takePictures(page, "terminals");
});
