import { expect, test, vi } from "vitest";

vi.mock("../MPopinDialog", () => ({}));
vi.mock("../../MyRPC", () => ({ serverBaseUrl: () => "https://city.test/" }));
const { toQqShareText, toShareText, toVideoShareText } = await import("./SharePopPanel");

const picture = "https://city.test/images/2.0/fx.png";

test.each([
  [{}, "null#null#null", "null#null#null", `null#${picture}#null`],
  [{ text: "a#b" }, "a#b#null#null", "a#bnull#null#null", `a#b#${picture}#null`],
  [{ text: "a", imageUrl: "localPic", link: "l" }, "a#localPic#l", "al#localPic#l", "a#localPic#l"],
])("the native part gets %o as one text", (config, text, videoText, qqText) => {
  expect([toShareText(config), toVideoShareText(config), toQqShareText(config)]).toEqual([text, videoText, qqText]);
});
