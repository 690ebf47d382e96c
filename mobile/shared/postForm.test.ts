import { expect, test } from "vitest";
import { UploadRequest } from "./model/UploadRequest";
import { encodeForm, isAccepted } from "./postForm";

test("a form is written in the order of its fields, without those that aren't set", () => {
  const report = new UploadRequest();
  report.lat = 30.5;
  report.eventcontent = "a b+c&d=~*路";
  report.type = 0;
  expect(encodeForm(report)).toBe("type=0&eventcontent=a+b%2Bc%26d%3D~*%E8%B7%AF&lat=30.5&remark=");
});

test.each([
  ["0", true],
  ["000", true],
  ["0001", false],
  ["", false],
])("answer code %j", (code, accepted) => {
  expect(isAccepted({ code })).toBe(accepted);
});
