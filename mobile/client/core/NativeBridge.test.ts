import { beforeEach, describe, expect, test, vi } from "vitest";
import type { NativePart } from "../../../platform/phone/NativePart";
import * as NativeBridge from "./NativeBridge";

const opened = vi.fn();
vi.stubGlobal("open", opened);

/** A phone with only these operations. */
const phoneWith = (native: Partial<NativePart>) => vi.stubGlobal("JsProxy", native);

beforeEach(() => {
  vi.stubGlobal("JsProxy", undefined);
  opened.mockClear();
});

describe("without the native part", () => {
  test("every question has its default", () => {
    expect({
      cameraEnabled: NativeBridge.cameraEnabled(),
      gpsEnabled: NativeBridge.gpsEnabled(),
      gpsCoorType: NativeBridge.gpsCoorType(),
      getKeyboardStatus: NativeBridge.getKeyboardStatus(),
      getSDKDevice: NativeBridge.getSDKDevice(),
      getVolume: NativeBridge.getVolume(),
      isKetrelPhone: NativeBridge.isKetrelPhone(),
      isProductPhone: NativeBridge.isProductPhone(),
      isTest: NativeBridge.isTest(),
      clearCache: NativeBridge.clearCache(),
      takeScreenShot: NativeBridge.takeScreenShot(50),
      getVersionName: NativeBridge.getVersionName(),
      getVersionCode: NativeBridge.getVersionCode(),
    }).toEqual({
      cameraEnabled: true,
      gpsEnabled: true,
      gpsCoorType: "def",
      getKeyboardStatus: false,
      getSDKDevice: undefined,
      getVolume: undefined,
      isKetrelPhone: false,
      isProductPhone: true,
      isTest: false,
      clearCache: false,
      takeScreenShot: false,
      getVersionName: "",
      getVersionCode: "",
    });
  });

  test.each([
    ["https://example.org/app.apk", true],
    ["HTTP://example.org/", true],
    ["javascript:alert(1)", false],
    ["data:text/html,x", false],
    ["intent://pay", false],
  ])("%s opens a window: %s", (url, opens) => {
    NativeBridge.openDefaultBrowser(url);
    expect(opened.mock.calls).toEqual(opens ? [[url, "_blank", "noopener"]] : []);
  });

  test("a recording never starts", () => {
    const onStart = vi.fn();
    NativeBridge.startRecord(onStart);
    expect(onStart).not.toHaveBeenCalled();
  });
});

describe("with the native part", () => {
  test("an answer of false is no missing answer", () => {
    phoneWith({ cameraEnabled: () => false, isProductPhone: () => false });
    expect([NativeBridge.cameraEnabled(), NativeBridge.isProductPhone(), NativeBridge.gpsEnabled()]).toEqual([
      false,
      false,
      true,
    ]);
  });

  test("it opens pages itself", () => {
    const openDefaultBrowser = vi.fn();
    phoneWith({ openDefaultBrowser });
    NativeBridge.openDefaultBrowser("https://example.org/");
    expect(openDefaultBrowser).toHaveBeenCalledWith("https://example.org/");
    expect(opened).not.toHaveBeenCalled();
  });

  test("an older one shares to Weibo under another name", () => {
    const sendSinaWeiboShare = vi.fn();
    phoneWith({ sendSinaWeiboShare });
    NativeBridge.shareToSinaWeibo("你好");
    expect(sendSinaWeiboShare).toHaveBeenCalledWith("你好");
  });

  test("what is missing in a share is told by a word", () => {
    const sendToWX = vi.fn();
    phoneWith({ sendToWX });
    NativeBridge.sendToWX("你好", undefined, "https://example.org/", true);
    expect(sendToWX).toHaveBeenCalledWith("你好", "null", "https://example.org/", true);
  });
});

test("a payment's result reaches all who wait, in order, and those who leave meanwhile only once", () => {
  const heard: string[] = [];
  const leave = NativeBridge.addPayCallback((result) => {
    heard.push(`first ${result}`);
    leave();
  });
  NativeBridge.addPayCallback((result) => heard.push(`second ${result}`));
  globalThis.firePayCallbackEvent?.("success");
  globalThis.firePayCallbackEvent?.("cancel");
  expect(heard).toEqual(["first success", "second success", "second cancel"]);
});

test.each([
  ["MI 4", true],
  ["mi pad", true],
  [" MI 4", false],
  ["M1", false],
  ["", false],
])("model “%s” needs the guide each time: %s", async (model, expected) => {
  vi.resetModules();
  vi.stubGlobal("phoneBridge", { device: () => ({ model }) });
  const { isMiDevice } = await import("./NativeBridge");
  expect(isMiDevice()).toBe(expected);
});
