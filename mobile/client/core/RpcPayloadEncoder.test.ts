import { createHash } from "node:crypto";
import { expect, test, vi } from "vitest";
import { transport } from "../../../settings.json";
import * as Md5 from "./Md5";
import { encode, interleave } from "./RpcPayloadEncoder";

test.each([
  ["", ""],
  ["a", "a"],
  ["abc", "bac"],
  ["abcdef", "bdface"],
  ["YWJj", "WjYJ"],
])("interleaves %j to %j", (text, shuffled) => expect(interleave(text)).toBe(shuffled));

test("digests texts of every length around a block, Chinese ones too", () => {
  for (let length = 0; length < 130; length++) {
    const text = "a违b".repeat(50).slice(0, length);
    expect(Md5.hex(text)).toBe(createHash("md5").update(text).digest("hex"));
  }
});

test.each([
  ["", ""],
  ["  ", ""],
  ["Android 2.0.0 ", "|Android 2.0.0 "],
])("signs a body without its line breaks and keeps them, device %j", (device, end) => {
  vi.setSystemTime(Date.now() + 1000);
  const time = Date.now();
  const payload = "7|0|违法\r\n查询|";
  const digest = createHash("md5")
    .update(`7|0|违法查询|${transport.signingConstant}${time}`)
    .digest("hex")
    .toUpperCase();
  const plain = Buffer.from(`${payload}|${digest}|${time}${end}`).toString("base64").replaceAll("=", "");
  expect(encode(payload, device)).toBe(interleave(plain));
});
