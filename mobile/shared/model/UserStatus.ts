/** States of an account; 实名 is a user whose real name has been verified. */
export const UserStatus = { 未激活: -1, 已激活: 0, 冻结: 1, 销户: 2, 实名: 3 } as const;
