/** Where an entry of the knowledge base stands in its list: last, in order or first. */
export const SortStatus = { 置低: 0, 正常: 1, 置顶: 2 } as const;
