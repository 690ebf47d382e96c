/** What a call about a mirror's activation code does: ask for its state or release it. */
export const HljsType = { 查询: 500, 解绑: 501 } as const;
