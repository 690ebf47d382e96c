/** Kinds of pushed toll card message (`MyEnum$EtcType`). */
export const EtcType = { ETC缴纳: "200", ETC余额变更: "400" } as const;
