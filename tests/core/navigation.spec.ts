import type { Page } from "@playwright/test";
import { addressOf, expect, pressBack, swipe, tapTwice, test } from "../app";

test.use({ motion: true });

const title = (page: Page, text: string) => expect(page.locator(".HeaderTitle").last()).toHaveText(text);
const address = (page: Page) => page.evaluate(() => location.hash);
/** Waits until one page stands alone. */
const still = (page: Page) => expect(page.locator(".ui-pages > *")).toHaveCount(1);

// Screens without a life of their own: a module that lacks its screen leaves a plain page with the screen's name
test.beforeEach(({ page }) =>
  page.route(/\/Setup(Xxgz|Limit|QueryLimit|Jdc)\w*View[^/]*\.js$/, (route) =>
    route.fulfill({ contentType: "text/javascript", body: "" }),
  ),
);

async function goTo(page: Page, token: string) {
  await page.evaluate((hash) => {
    location.hash = hash;
  }, token);
  await title(page, token.replace(/.*:/, ""));
  await still(page);
}

test("a screen opened by its address stands there, and again after a reload", async ({ page }) => {
  await page.goto("/#TraffPlace:SetupJdcView");
  await title(page, "SetupJdcView");
  const entries = await page.evaluate(() => history.length);
  await page.reload();
  await title(page, "SetupJdcView");
  expect(await page.evaluate(() => history.length)).toBe(entries);
});

test("back from a screen opened by its address leads a guest to the page before the login", async ({ page }) => {
  await page.goto("/#TraffPlace:SetupJdcView");
  await page.getByRole("button", { name: "返回" }).tap();
  await expect(page.getByRole("button", { name: "登录" })).toBeVisible();
});

test("an unknown address opens the first page, an unknown screen its area's first", async ({ page }) => {
  await page.goto("/#Nowhere:SetupJdcView");
  await expect(page.getByRole("button", { name: "登录" })).toBeVisible();
  expect(await address(page)).toBe("");
  await page.goto("/#XxgzPlace:Nothing");
  await title(page, "SetupXxgzServiceView");
});

test("header, swipe, back key and the browser's buttons go through the screens", async ({ page }) => {
  await page.goto("/#XxgzPlace:SetupXxgzServiceView");
  await title(page, "SetupXxgzServiceView");
  for (const view of ["SetupLimit2View", "SetupLimitView", "SetupQueryLimitByAreaView", "SetupLimitDetailView"])
    await goTo(page, `XxgzPlace:${view}`);

  // Twice in a hurry is once
  await page.getByRole("button", { name: "返回" }).dblclick();
  await title(page, "SetupQueryLimitByAreaView");
  await still(page);

  await swipe(page, [100, 400], [195, 400]);
  await swipe(page, [100, 300], [220, 390]);
  await swipe(page, [250, 400], [100, 400]);
  await swipe(page, [100, 400], [210, 440]);
  await title(page, "SetupLimitView");
  await still(page);

  await pressBack(page);
  await title(page, "SetupLimit2View");
  await still(page);

  await page.goBack();
  await title(page, "SetupXxgzServiceView");
  await still(page);
  await page.goForward();
  await title(page, "SetupLimit2View");
});

test("a second quick tap is not for the page that the first has opened", async ({ page, clock }) => {
  await page.goto("/");
  const login = page.getByRole("button", { name: "登录" });
  await expect(login).toBeVisible();
  const { x = 0, y = 0 } = (await login.boundingBox()) ?? {};
  await page.evaluate(
    ([x, y]) => {
      globalThis.taps = [];
      addEventListener("click", (event) => taps.push((event.target as Element).tagName), true);
      // Whatever the next page has there
      new MutationObserver(([change]) => {
        const page = change?.addedNodes[0] as HTMLElement | undefined;
        page?.insertAdjacentHTML("beforeend", `<a style="position: fixed; inset: 0; left: ${x}px; top: ${y}px"></a>`);
      }).observe(document.querySelector(".ui-pages") as Node, { childList: true });
    },
    [x, y] as const,
  );
  await tapTwice(page, login, clock);
  await expect(page.getByLabel("手机号码")).toBeVisible();
  expect(await page.evaluate(() => taps)).toEqual(["BUTTON", "BODY"]);
});

test("a page that has nothing to show is no step back", async ({ page }) => {
  await page.goto("/#XxgzPlace:SetupXxgzServiceView");
  await title(page, "SetupXxgzServiceView");
  await page.evaluate(() => {
    location.hash = "UserPlace:SetupJszExistView";
  });
  await expect(page).toHaveURL(addressOf("SetupPreLoginView"));
  await expect(page.getByRole("button", { name: "登录" })).toBeVisible();
  await page.goBack();
  await title(page, "SetupXxgzServiceView");
});

test("a screen that leads on while it is made is stopped, and the other one stands", async ({ page }) => {
  const hasty = `export class SetupPreLoginView {
    element = document.createElement("div");
    constructor() {
      history.replaceState(null, "", "#XxgzPlace:SetupLimitView");
      dispatchEvent(new PopStateEvent("popstate"));
    }
    init() { document.title = "built"; }
    onStop() { document.title = "stopped"; }
    dispose() {}
  }`;
  await page.route("**/SetupPreLoginView*", (route) => route.fulfill({ contentType: "text/javascript", body: hasty }));
  await page.goto("/#HomePlace:SetupPreLoginView");
  await title(page, "SetupLimitView");
  await expect(page).toHaveTitle("stopped");
});

test("what is tapped while a page is on its way comes when it stands", async ({ page }) => {
  await page.goto("/#XxgzPlace:SetupXxgzServiceView");
  await title(page, "SetupXxgzServiceView");
  await page.waitForTimeout(500); // pages that follow each other faster don't slide
  await page.evaluate(async () => {
    const go = (view: string) => {
      location.hash = `XxgzPlace:${view}`;
      return new Promise((resolve) => setTimeout(resolve, 60));
    };
    await go("SetupLimitView");
    await go("SetupLimit2View");
    await go("SetupLimitDetailView");
  });
  await title(page, "SetupLimitDetailView");
  await still(page);
  await title(page, "SetupLimitDetailView");
});

test("the first page is left only by a second press of the back key", async ({ page }) => {
  await page.goto("/");
  await expect(page.getByRole("button", { name: "登录" })).toBeVisible();
  await pressBack(page);
  await expect(page.getByRole("status")).toHaveText("再按一次退出应用");
});

test("a screen that can't be built says so and leaves the way back", async ({ page, errors }) => {
  const broken = "export class SetupPreLoginView { constructor() { throw new Error('broken'); } }";
  await page.route("**/SetupPreLoginView*", (route) => route.fulfill({ contentType: "text/javascript", body: broken }));
  const box = page.waitForEvent("dialog").then(async (dialog) => {
    await dialog.accept();
    return dialog.message();
  });
  await page.goto("/#HomePlace:SetupPreLoginView");
  expect(await box).toBe("界面加载异常");
  await expect(page.getByRole("button", { name: "返回" })).toBeVisible();
  expect(errors.splice(0).join()).toContain("broken");
});

test("a screen that fails on the way is shown as far as it has come", async ({ page, errors }) => {
  const broken = `export class SetupPreLoginView {
    element = document.createElement("div");
    init() { this.element.innerHTML = "<p>built so far</p>"; throw new Error("broken"); }
    update() {}
    onLoad() {}
  }`;
  await page.route("**/SetupPreLoginView*", (route) => route.fulfill({ contentType: "text/javascript", body: broken }));
  page.on("dialog", (dialog) => dialog.accept());
  await page.goto("/#HomePlace:SetupPreLoginView");
  await expect(page.getByText("built so far")).toBeVisible();
  expect(errors.splice(0).join()).toContain("broken");
});

test("a screen whose code does not come tries again at a tap and when the network returns", async ({ page }) => {
  const ways: string[] = [];
  await page.route("**/SetupPreLoginView*", (route) => {
    ways.push(route.request().resourceType());
    return route.abort();
  });
  await page.goto("/#XxgzPlace:SetupXxgzServiceView");
  await title(page, "SetupXxgzServiceView");
  await page.evaluate(() => {
    location.hash = "HomePlace:SetupPreLoginView";
  });
  const again = page.getByRole("button", { name: "重试" });
  await again.tap();
  await expect(again).toBeVisible();
  // Most browsers never ask again for a script that didn't come
  expect(new Set(ways)).toEqual(new Set(["fetch"]));
  await page.unroute("**/SetupPreLoginView*");
  await page.evaluate(() => dispatchEvent(new Event("online")));
  await expect(page.getByRole("button", { name: "登录" })).toBeVisible();
});

test.describe("a screen whose file is gone", () => {
  const gone = "**/SetupPreLoginView*.js";
  /** Loads of the whole page, and a way to another screen. */
  async function open(page: Page) {
    const loads: string[] = [];
    await page.goto("/#XxgzPlace:SetupXxgzServiceView");
    await title(page, "SetupXxgzServiceView");
    page.on("request", (request) => {
      if (request.isNavigationRequest() && request.frame() === page.mainFrame()) loads.push(request.url());
    });
    await page.route(gone, (route) => route.fulfill({ status: 404 }));
    await page.evaluate(() => {
      location.hash = "HomePlace:SetupPreLoginView";
    });
    return loads;
  }

  test("comes with the server's newer version", async ({ page }) => {
    await page.route("/", async (route) => {
      const response = await route.fetch();
      if (route.request().isNavigationRequest()) return route.fulfill({ response });
      await page.unroute(gone);
      await route.fulfill({ response, body: (await response.text()).replaceAll("assets/index-", "assets/newer-") });
    });
    const loads = await open(page);
    await expect(page.getByRole("button", { name: "登录" })).toBeVisible();
    await expect(page).toHaveURL(addressOf("SetupPreLoginView"));
    expect(loads).toHaveLength(1);
  });

  test("is asked for again when there is no newer version, or the browser doesn't get it", async ({ page }) => {
    const loads = await open(page);
    const again = page.getByRole("button", { name: "重试" });
    await expect(again).toBeVisible();
    expect(loads).toHaveLength(0);
    await page.route("/", async (route) => {
      const response = await route.fetch();
      if (route.request().isNavigationRequest()) return route.fulfill({ response });
      await route.fulfill({ response, body: (await response.text()).replaceAll("assets/index-", "assets/newer-") });
    });
    await again.tap();
    await expect.poll(() => loads.length).toBe(1);
    await again.tap();
    await expect(again).toBeVisible();
    expect(loads).toHaveLength(1);
  });
});

declare global {
  var taps: string[];
}
