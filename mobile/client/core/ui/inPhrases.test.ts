import { expect, test } from "vitest";
import { partsOf } from "./inPhrases";

test.each([
  ["绑定新客户经理后，以前的客户经理会自动解绑", 15, "绑定新客户经理后，|以前的客户经理会自动解绑"],
  ["网络不给力", 9, "网络不给力"],
  ["以前的客户（和经理）今天离开", 9, "以前的|客户|（和|经理）|今天|离开"],
  ["可以点击“账号”修改您的密码", 9, "可以|点击|“账号”|修改|您的|密码"],
  ["登录成功！\n请修改密码。", 9, "登录成功！\n|请修改密码。"],
  ["", 9, ""],
])("the lines of %j, with %i characters, may end at %j", (text, perLine, parts) => {
  expect(partsOf(text, perLine).join("|")).toBe(parts);
});
