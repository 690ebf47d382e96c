import { expect, test } from "../app";

test("a script that somebody gets into the app's page doesn't run, pictures of all kinds are shown", async ({
  page,
  errors,
}) => {
  await page.goto("/");
  await expect(page.getByRole("button", { name: "登录" })).toBeVisible();
  const widths = await page.evaluate(async () => {
    const intruder = document.createElement("div");
    intruder.innerHTML = `<img src="data:," onerror="window.intruded = true">`;
    const script = document.createElement("script");
    script.text = "window.intruded = true";
    document.body.append(intruder, script);

    const canvas = Object.assign(document.createElement("canvas"), { width: 3, height: 2 });
    const blob = await new Promise<Blob | null>((done) => canvas.toBlob(done));
    return Promise.all(
      [canvas.toDataURL(), URL.createObjectURL(blob as Blob)].map(async (src) => {
        const picture = Object.assign(new Image(), { src });
        await picture.decode();
        return picture.width;
      }),
    );
  });
  expect(widths).toEqual([3, 3]);
  await expect.poll(() => errors.length).toBe(2);
  expect(errors.splice(0).join()).toContain("Content Security Policy");
  expect(await page.evaluate(() => "intruded" in window)).toBe(false);
});

test("other sites may embed the pages that are meant for them, but not the app", async ({ page, baseURL, errors }) => {
  const elsewhere = String(baseURL).replace("127.0.0.1", "localhost");
  await page.goto(new URL("/html/ip.html", elsewhere).href);
  const embed = async (path: string) => {
    const src = new URL(path, baseURL).href;
    await page.evaluate(
      (src) =>
        new Promise((loaded) => {
          const frame = Object.assign(document.createElement("iframe"), { src, onload: loaded });
          document.body.append(frame);
        }),
      src,
    );
    return page.frames().at(-1)?.url() === src;
  };
  expect(await embed("/html/ip.html")).toBe(true);
  expect(await embed("/")).toBe(false);
  await expect.poll(() => errors.splice(0).join()).toContain("frame-ancestors");
});
