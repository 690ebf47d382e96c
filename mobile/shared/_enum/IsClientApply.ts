/** Whether the user's side began a chat. */
export const IsClientApply = { 是: 0, 否: 1 } as const;
