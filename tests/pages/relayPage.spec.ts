import { expect, test } from "../app";

test("hands on what the app counts, and nothing from others", async ({ page }) => {
  await page.goto("/html/ip.html");
  await page.evaluate(async () => {
    const open = async () => {
      const frame = document.createElement("iframe");
      frame.src = "/html/ip.html";
      document.body.append(frame);
      await new Promise((loaded) => frame.addEventListener("load", loaded));
      return frame.contentWindow as Window & typeof globalThis;
    };
    const relay = await open();
    const stranger = await open();
    stranger.eval("parent.frames[0].postMessage('trackPageview_Stranger_View', '*')");
    for (const message of [
      "",
      "track_HomePlace_SetupHomeView",
      { kind: "trackEvent" },
      "trackPageview_HomePlace_SetupHomeView",
      "trackEvent_首页_点击_首页-驾驶证_more",
    ])
      relay.postMessage(message, "*");
  });
  // The messages arrive in this order, so the last one ends the list
  await expect
    .poll(() => page.evaluate(() => (frames[0] as Window & typeof globalThis)._hmt))
    .toEqual([
      ["_trackPageview", "/virtual/HomePlace/SetupHomeView"],
      ["_trackEvent", "首页", "点击", "首页-驾驶证"],
    ]);
});
