/** Read states of a pushed message. */
export const ReadStatus = { 未读: 0, 已读: 1, 已删除: 2, 全部消息: 3 } as const;
