/** Results of asking for the state of activation codes. */
export const UnbundResult = { 查询解绑成功: "0", 查询解绑失败: "-1" } as const;
