// Phones whose shell doesn't keep to what the app expects of it.
import type { PhoneBridge } from "../../platform/phone/phone";
import { addressOf, expect, pressBack, test } from "../app";
import { logIn, setRoadHour } from "../server";

type Work = (...args: unknown[]) => unknown;

/** Runs in the page before the phone is put there. */
function spoilShell(way: string) {
  const toText = (value: unknown) => (/number|boolean/.test(typeof value) ? String(value) : value);
  const spoil = (name: string, work: Work) => {
    let calls = 0;
    return (...args: unknown[]) => {
      calls++;
      // A phone that is never ready is another matter
      if (way === "throws" && (name !== "isReady" || calls === 1)) throw new Error("Not on this phone");
      const spoilt = args.map((step) => {
        if (typeof step !== "function") return step;
        return (...answers: unknown[]) => {
          if (way === "answers twice") step(...answers);
          return step(...(way === "answers in texts" ? answers.map(toText) : answers));
        };
      });
      const answer = work(...spoilt);
      return way === "answers in texts" ? toText(answer) : answer;
    };
  };
  let bridge: Partial<PhoneBridge> | undefined;
  Object.defineProperty(window, "phoneBridge", {
    get: () => bridge,
    set(whole: Record<string, Work>) {
      bridge = Object.fromEntries(Object.entries(whole).map(([name, work]) => [name, spoil(name, work)]));
      // The native part comes right after it
      queueMicrotask(() => {
        const native = globalThis.JsProxy as unknown as Record<string, Work>;
        if (way !== "answers in texts") return;
        const spoilt = new Proxy(native, { get: (_, name: string) => spoil(name, native[name] as Work) });
        Object.defineProperty(window, "JsProxy", { value: spoilt });
      });
    },
  });
}

for (const way of ["throws", "answers twice", "answers in texts"])
  test(`on a phone whose shell ${way} the app starts, knows its roads, sends one photo and forgets all`, async ({
    page,
  }) => {
    await page.addInitScript(spoilShell, way);
    // Then the browser takes it
    page.on("filechooser", (chooser) => chooser.setFiles("public/images/ico/144.png"));
    await setRoadHour(page, 8);
    await logIn(page);
    await page.goto("/");
    await page.getByRole("button", { name: "路上" }).tap();
    await expect(page.getByText("Km/h").first()).toBeVisible();

    await page.goto(addressOf("SetupInsuranceChatView"));
    const photos = page.getByRole("button", { name: "照片" });
    await expect(page.getByText("好的，给您留了车位")).toBeVisible();
    const before = await photos.count();
    await page.getByRole("button", { name: "更多", exact: true }).tap();
    await page.getByRole("button", { name: "图片" }).tap();
    await page.getByRole("button", { name: "拍照" }).tap();
    await expect(photos).toHaveCount(before + 1);
    await expect(page.getByText("图片发送中")).toHaveCount(0);
    await expect(photos).toHaveCount(before + 1);

    await pressBack(page); // from the panel
    await pressBack(page);
    await expect(page).not.toHaveURL(addressOf("SetupInsuranceChatView"));
    await page.keyboard.press("ContextMenu");
    await page.getByRole("button", { name: "清空缓存" }).tap();
    await page.getByRole("button", { name: "确定" }).tap();
    await expect(page.getByText("清空应用缓存成功.")).toBeVisible();
  });
