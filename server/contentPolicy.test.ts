import { createHash } from "node:crypto";
import { expect, test } from "vitest";
import settings from "../settings.json";
import { contentPolicy } from "./contentPolicy";

const page = `<script>let a = "<\\/script>";
</script><script type="module" crossorigin src="/assets/a.js"></script><script type="module">b()</script>`;

const hash = (script: string) => `'sha256-${createHash("sha256").update(script).digest("base64")}'`;

const rule = (policy: string, name: string) => policy.split("; ").find((text) => text.startsWith(`${name} `));

test("the page runs its own scripts, those that stand in it, and none besides", () => {
  expect(rule(contentPolicy(page), "script-src")).toBe(
    `script-src 'self' ${hash('let a = "<\\/script>";\n')} ${hash("b()")}`,
  );
});

test("the configured servers are within reach", () => {
  const policy = contentPolicy("", {
    ...settings,
    addresses: {
      ...settings.addresses,
      server: "https://city.test:8443/app/",
      testServer: "https://city.test:8443/test/",
      statisticsPage: "http://count.test/html/ip.html",
    },
    analytics: { ...settings.analytics, script: "https://analytics.test/a.js?" },
  });
  expect(rule(policy, "script-src")).toBe("script-src 'self' https://analytics.test");
  expect(rule(policy, "connect-src")).toContain(" https://city.test:8443 https://analytics.test");
  expect(rule(policy, "frame-src")).toBe("frame-src 'self' https://city.test:8443 http://count.test");
});
