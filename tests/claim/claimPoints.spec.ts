import { expect, setPhone, takePictures, test } from "../app";
import { untilOpen } from "../openSample";
import { logIn } from "../server";

test("the nearest claim point comes first, also without a network and in another place", async ({ page }) => {
  await logIn(page);
  await page.goto("/");
  await setPhone(page, { accuracy: 500 }); // too coarse to tell what is near
  await page.getByRole("button", { name: "快撤理赔点告知" }).tap();
  const rows = page.getByRole("button", { name: "理赔点" });
  await expect(rows).toHaveCount(6);
  await expect(rows.first()).not.toHaveText(/\d(m|Km)/);

  await setPhone(page, { longitude: 110.0357, latitude: 30.0146, accuracy: 20 });
  await expect(rows.first()).toHaveText(/东岭理赔点.*\dm/s);
  await takePictures(page, "claimPoints");

  await rows.first().tap();
  const details = page.getByRole("region", { name: "理赔点" });
  await expect(details).toHaveText(/东岭理赔点.*\dm.*东岭路560号/s);
  await expect(details.getByRole("link")).toHaveAttribute("href", "tel:09055500124");
  await takePictures(page, "claimPoint");
  await page.getByRole("button", { name: "返回" }).tap();
  await expect(rows).toHaveCount(6);
  await untilOpen(page);
  await page.getByRole("button", { name: "返回" }).tap();

  await setPhone(page, { network: false, longitude: 109.9672, latitude: 30.0077 });
  await page.getByRole("button", { name: "快撤理赔点告知" }).tap();
  await expect(rows.first()).toHaveText(/西渡理赔点.*\dm/s);
});
