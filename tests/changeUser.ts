import { expect, type Page } from "@playwright/test";
import { addressOf, submitLogin } from "./app";
import { openSample, untilOpen } from "./openSample";

/** Logs out, and in as the phone's next user. Without a reload, which would forget what the first one has left. */
export async function changeUser(page: Page, phoneNo: string) {
  await openSample(page, "SetupUserSettingView");
  for (const name of ["退出登录", "登录"]) await page.getByRole("button", { name, exact: true }).tap();
  await submitLogin(page, phoneNo);
  await expect(page).not.toHaveURL(addressOf("SetupLoginView"));
  await untilOpen(page);
}
