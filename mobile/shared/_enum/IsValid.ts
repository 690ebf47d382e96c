/**
 * Validity flags as strings: "0" is truthy, so compare explicitly.
 */
export const IsValid = { 无效: "0", 有效: "1" } as const;
