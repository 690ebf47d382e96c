/** States of a mirror's activation code. */
export const HljsStatus = { 解绑: "603", 绑定: "604" } as const;
