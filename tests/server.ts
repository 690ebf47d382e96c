import type { Page } from "@playwright/test";
import type { ServerState } from "../server/deviceCall";
import type { Order } from "../server/nextCall";

/** Has the server treat the next call in its own way: `nextCall(page, { method: "login", reply: { status: 500, text: "" } })`. */
export const nextCall = (page: Page, order: Order) => page.request.post("/device/next-call", { data: order });

/** Before the app opens, logs somebody in who logged in on this phone before. The samples are in `server/samples/people`. */
export async function logIn(page: Page, phoneNo = "13800010086") {
  await page.request.post("/device/login", { data: { phoneNo } });
  await page.addInitScript((phoneno) => {
    localStorage.setItem(
      "LocalUserInfo.{}",
      localStorage.getItem("LocalUserInfo.{}") ?? JSON.stringify({ phoneno, pwkey: "1" }),
    );
  }, phoneNo);
}

/** Something new in a service, by its key, for the user who is logged in. */
export const sendNews = (page: Page, service: string) => page.request.post("/device/news", { data: { service } });

/** The code that the server has sent to a phone number. */
export async function codeFor(page: Page, phoneNo: string) {
  const { codes }: ServerState = await (await page.request.get("/device/state")).json();
  return new Map(codes).get(phoneNo);
}
