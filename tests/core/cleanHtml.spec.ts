import { expect, test } from "../app";
import { serveSample } from "../samplePage";

test.use({ firstStart: true });

serveSample("/markup", "core/sampleMarkup.ts");

test.beforeEach(async ({ page }) => {
  await page.goto("/markup");
});

const picture = (address: string) => `<img src="${address}" alt="" loading="lazy">`;

/** What comes, and what is shown of it; the same where there is no second. */
const cases = [
  ["a < b && c", "a &lt; b &amp;&amp; c"],
  [
    "<h3>时间</h3><p>每日<b>7:00</b>至<em>9:00</em><br>单行</p><ul><li>云桥路口</li></ul><blockquote>罚款200元</blockquote>",
  ],
  ['<table><tbody><tr><td colspan="2">小型汽车</td></tr></tbody></table>'],
  // The look is the app's
  ['<p style="position:fixed;inset:0" class="ui-button" id="x" onclick="window.hit=1">限行</p>', "<p>限行</p>"],
  ["<font color=red>限行</font>", "限行"],
  // Pictures
  [`<img src="https://example.org/a.jpg" onerror="window.hit=1">`, picture("https://example.org/a.jpg")],
  ["<img src='news/lane.svg'>", picture("http://HOST/news/lane.svg")],
  ["<img src=x onerror=window.hit=1>", picture("http://HOST/x")],
  ['a<img src="javascript:window.hit=1"><img src="data:image/svg+xml,<svg onload=window.hit=1>"><img>b', "ab"],
  // Links without a page behind them stay as text
  ['<a href="javascript:window.hit=1">缴款</a>', "<a>缴款</a>"],
  ['<a href=" java&#x09;script:window.hit=1">缴款</a>', "<a>缴款</a>"],
  ['<a href="data:text/html,x">缴款</a><a href="#top">缴款</a>', "<a>缴款</a><a>缴款</a>"],
  // What runs, loads or asks
  [
    "a<script>window.hit=1</script><iframe src=/></iframe><object data=/></object><style>*{display:none}</style>b",
    "ab",
  ],
  ["<svg onload=window.hit=1><use href=#a /></svg><video src=x onerror=window.hit=1></video>b", "b"],
  ['<form action="https://example.org"><input name="password"><button>登录</button></form>', "登录"],
  ["<base href='https://example.org/'><meta http-equiv=refresh content='0;url=https://example.org'>b", "b"],
  // Markup that turns into something else when it is read a second time
  ['<math><mtext><table><mglyph><style><!--</style><img title="--&gt;<img src=x onerror=window.hit=1>">', ""],
  ['<noscript><p title="</noscript><img src=x onerror=window.hit=1>"></noscript>b', "<p>b</p>"],
] as const;

test("keeps text, formatting, pictures and links of markup, and nothing that acts", async ({ page }) => {
  const { host } = new URL(page.url());
  for (const [given, kept = given] of cases) {
    expect.soft(await page.evaluate((text) => markup.show(text), given), given).toBe(kept.replaceAll("HOST", host));
  }
  await page.waitForTimeout(200);
  expect(await page.evaluate(() => "hit" in window)).toBe(false);
});

test("opens a link outside the app, and the app's own screens in it", async ({ page }) => {
  const address = page.url();
  for (const [link, way] of [
    ["https://example.org/a?b=1#c", "https://example.org/a?b=1#c"],
    ["/#XxgzPlace:SetupQueryLimitByAreaView", "SetupQueryLimitByAreaView"],
  ]) {
    await page.evaluate((href) => markup.show(`<a href='${href}' target='_self'>施工管制</a>`), link);
    expect(await page.evaluate(() => markup.follow())).toEqual([way]);
  }
  expect(page.url()).toBe(address);
  expect(page.context().pages()).toHaveLength(1);
});
