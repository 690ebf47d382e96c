import { expect, test, vi } from "vitest";

vi.stubGlobal("document", { baseURI: "https://city.example:8443/app/" });
const UsageStats = await import("./UsageStats");

test("taps and page views reach the statistics page alone, once it is there", async () => {
  const postMessage = vi.fn();
  UsageStats.trackEvent("首页", "onclick", "lost");
  vi.stubGlobal("_baidutj", { postMessage });
  UsageStats.trackEvent("首页", "onclick", "navBack");
  UsageStats.trackEvent("我", "点击", "我_关于_版本");
  UsageStats.trackPageview("HomePlace", "SetupHomeView");
  const origin = "https://city.example:8443";
  await vi.waitFor(() => expect(postMessage).toHaveBeenCalledTimes(3));
  expect(postMessage.mock.calls).toEqual([
    ["trackEvent_首页_onclick_navBack", origin],
    ["trackEvent_我_点击_我-关于_版本", origin],
    ["trackPageview_HomePlace_SetupHomeView", origin],
  ]);
});
