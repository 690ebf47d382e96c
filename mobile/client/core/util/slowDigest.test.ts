import { pbkdf2Sync } from "node:crypto";
import { expect, test } from "vitest";
import { slowDigest } from "./slowDigest";

test.each([
  ["01258", "13800010086", 1],
  ["0".repeat(64), "", 2],
  ["", "密码".repeat(8), 1000],
])("the digest of %j with %j after %i rounds is the one that others compute", (text, salt, rounds) => {
  expect(slowDigest(text, salt, rounds)).toBe(pbkdf2Sync(text, salt, rounds, 32, "sha256").toString("hex"));
});
