/** States of a mirror's activation code (`MyEnum$HljsStatus`). */
export const HljsStatus = { 解绑: "603", 绑定: "604" } as const;
