/**
 * Sex codes as strings; even "0" for 未知 is truthy.
 */
export const UserSex = { 未知: "0", 男性: "1", 女性: "2" } as const;
