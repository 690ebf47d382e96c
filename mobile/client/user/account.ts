// What the account's screens leave for each other.
import * as MyFactoryImpl from "../core/MyFactoryImpl";
import type { PhotoWish, Source } from "../core/ui/choosePhoto";

/** The photo out of which the user cuts his picture. */
export const avatarPhoto = MyFactoryImpl.slot<{ address: string; from: Source }>("avatarPhoto", "untilHome");

/** What that photo has to be like. */
export const avatarWish = { as: "address", width: 1280, height: 960, quality: 70 } as const satisfies PhotoWish;

/** The number whose owner has forgotten his password, and the code that proves it to be his. */
export const provedPhone = MyFactoryImpl.slot<{ phoneNo: string; code: string }>("provedPhone", "untilHome");

/** What has led to a new password: the title of the screen that says so. */
export const passwordTitle = MyFactoryImpl.slot<"修改密码" | "忘记密码">("passwordTitle", "untilHome");

export const resetSteps = ["验证手机号", "设置新密码"];
