/** Kinds of pushed toll card message. */
export const EtcType = { ETC缴纳: "200", ETC余额变更: "400" } as const;
