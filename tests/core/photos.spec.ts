import type { FileChooser, Page } from "@playwright/test";
import { expect, swipe, tapTwice, test } from "../app";
import { serveSample } from "../samplePage";

serveSample("/photos", "core/samplePhotos.ts");

test.beforeEach(async ({ page }) => {
  await page.goto("/photos");
  await expect(page.getByRole("button", { name: "登录" })).toBeVisible();
});

const button = (page: Page, name: string) => page.getByRole("button", { name });

/** A photo as a phone's camera stores it: wide, with the note that it was held upright. */
async function cameraPhoto(page: Page, width: number, height: number) {
  const jpeg = await page.evaluate(
    ([width, height]) => {
      const canvas = Object.assign(document.createElement("canvas"), { width, height });
      return canvas.toDataURL("image/jpeg").replace(/.*,/, "");
    },
    [width, height],
  );
  const bytes = Buffer.from(jpeg, "base64");
  const note = Buffer.from("ffe100224578696600004d4d002a00000008000101120003000000010006000000000000", "hex");
  return Buffer.concat([bytes.subarray(0, 2), note, bytes.subarray(2)]);
}

async function choose(page: Page, source: string): Promise<FileChooser> {
  await page.evaluate(() => {
    const wish = { as: "address", width: 1280, height: 960, quality: 70 } as const;
    photoSample.choosePhoto(wish, (photo, from) => {
      const image = Object.assign(new Image(), { src: photo });
      image.onload = () => document.body.append(`${from} ${image.width} × ${image.height}`);
    });
  });
  const chooser = page.waitForEvent("filechooser");
  await button(page, source).tap();
  return chooser;
}

test("a browser takes a photo from a file, upright and no larger than asked for", async ({ page }) => {
  const buffer = await cameraPhoto(page, 2000, 1500);
  const chooser = await choose(page, "拍照");
  expect(await chooser.element().getAttribute("capture")).toBe("environment");
  await chooser.setFiles({ name: "a.jpg", mimeType: "image/jpeg", buffer });
  await expect(page.getByText("camera 720 × 960")).toBeVisible();
  await expect(page.getByText("图片加载中...")).toBeHidden();
});

test("a file that is no picture, and no file at all, are told", async ({ page }) => {
  const chooser = await choose(page, "从手机相册中选择");
  await chooser.setFiles({ name: "a.jpg", mimeType: "image/jpeg", buffer: Buffer.from("no picture") });
  await expect(page.getByText("获取图片失败,请重试")).toBeVisible();
  await expect(page.getByText("获取图片失败,请重试")).toBeHidden();
  const second = await choose(page, "从手机相册中选择");
  await second.element().dispatchEvent("cancel");
  await expect(page.getByText("获取图片失败,请重试")).toBeVisible();
  await expect(page.locator("input[type=file]")).toHaveCount(0);
});

const send = (page: Page) =>
  page.evaluate(() =>
    photoSample.sendPhotos(
      "ssp/uploadData",
      { pic: "abc" },
      "正在提交...",
      ({ status }) => document.body.append(`accepted ${status}`),
      (answer) => document.body.append(`failed ${answer?.code}`),
    ),
  );

test("a form that is filled in after its user has logged out is not sent as the next one's", async ({ page }) => {
  let posts = 0;
  await page.route("**/ssp/uploadData", (route) => {
    posts++;
    return route.fulfill({ json: { code: 0 } });
  });
  const sendAs = (sender: number, next: number) =>
    page.evaluate(
      ([sender = 0, next = 0]) => {
        photoSample.enter(sender);
        const fillIn = async () => ({ pic: "abc" });
        const ignore = () => {};
        photoSample.sendPhotos("ssp/uploadData", fillIn, "正在提交...", ignore, ignore);
        photoSample.enter(next);
      },
      [sender, next],
    );
  await sendAs(1, 2);
  await expect(page.getByText("正在提交...")).toBeHidden();
  expect(posts).toBe(0);
  await sendAs(2, 2);
  await expect.poll(() => posts).toBe(1);
});

test("photos are sent once, and their answer counts on the next screen", async ({ page }) => {
  let posts = 0;
  let answer = () => {};
  await page.route("**/ssp/uploadData", async (route) => {
    posts++;
    await new Promise<void>((resolve) => {
      answer = resolve;
    });
    await route.fulfill({ json: { code: 0, status: "7" } });
  });
  const box = page.getByText("正在提交...");
  await send(page);
  await page.keyboard.press("Escape");
  await expect(box).toBeHidden();
  await page.evaluate(() => photoSample.leave());
  await expect(page.locator(".ui-pages > *")).toHaveCount(1);
  await send(page);
  await expect(box).toBeVisible();
  answer();
  await expect(page.getByText("accepted 7")).toBeVisible();
  await expect(box).toBeHidden();
  expect(posts).toBe(1);
});

test("what has changed on its way goes out after the first answer, and only the last one is told", async ({ page }) => {
  const posts: string[] = [];
  await page.route("**/ssp/uploadData", async (route) => {
    posts.push(route.request().postData() ?? "");
    await page.waitForTimeout(500);
    await route.fulfill({ json: { code: 0, status: posts.length } });
  });
  await page.evaluate(() => {
    const tell = ({ status = 0 }) => document.body.append(`accepted ${status}`);
    for (const pic of ["first", "second", "third", "third"])
      photoSample.sendPhotos("ssp/uploadData", { pic }, "正在提交...", tell, () => {});
  });
  await expect(page.getByText("accepted 2")).toBeVisible();
  await expect(page.getByText("accepted 1")).toHaveCount(0);
  await expect(page.getByText("正在提交...")).toBeHidden();
  expect(posts).toEqual(["pic=first", "pic=third"]);
});

test("without an answer there is a failure after five minutes, and photos can be sent again", async ({ page }) => {
  await page.evaluate(() => {
    AbortSignal.timeout = (ms) => {
      const control = new AbortController();
      setTimeout(() => control.abort(), ms / 1000);
      return control.signal;
    };
  });
  await page.route("**/ssp/uploadData", () => {});
  await send(page);
  await expect(page.getByText("failed undefined")).toBeVisible();
  await page.unroute("**/ssp/uploadData");
  await page.route("**/ssp/uploadData", (route) => route.fulfill({ json: { code: "0001" } }));
  await send(page);
  await expect(page.getByText("failed 0001")).toBeVisible();
});

const drawing = (width: number, height: number) =>
  `data:image/svg+xml,${encodeURIComponent(`<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}"><path fill="#5b7f9c" d="M0 0h${width}v${height}z"/></svg>`)}`;

test("several photos on the whole screen: swiped, enlarged, and closed by the back key alone", async ({
  page,
  clock,
}) => {
  const photos = [drawing(300, 400), drawing(400, 300), "javascript:alert(1)"];
  await page.evaluate((photos) => photoSample.showPhotos(photos), photos);
  const shown = (name: string) => expect(page.getByRole("img", { name })).toBeInViewport({ ratio: 0.9 });
  await shown("第1张，共3张");
  // A photo that comes during the swipe would hold it up
  await expect(button(page, "照片加载失败，点击重试")).toBeAttached();
  await swipe(page, [340, 400], [60, 400]);
  await shown("第2张，共3张");
  const frame = page.locator(".ui-viewer_photo").nth(1);
  await tapTwice(page, frame, clock);
  await expect(frame).toHaveAttribute("style", /--zoom: ?2.5/);
  expect(await frame.evaluate((frame) => frame.scrollLeft)).toBeGreaterThan(200);
  await tapTwice(page, frame, clock);
  await swipe(page, [340, 400], [60, 400]);
  await expect(button(page, "照片加载失败，点击重试")).toBeInViewport();

  const address = page.url();
  await page.keyboard.press("Escape");
  await expect(page.getByRole("dialog")).toHaveCount(0);
  expect(page.url()).toBe(address);
});

test("a photo closes at a tap", async ({ page }) => {
  await page.evaluate((photo) => photoSample.showPhotos(photo), drawing(300, 400));
  await expect(page.locator("body")).not.toHaveClass("ui-resting");
  await page.getByRole("img", { name: "照片" }).tap();
  await expect(page.getByRole("dialog")).toHaveCount(0);
});
