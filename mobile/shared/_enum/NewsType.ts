/** What a news card consists of: text, picture or both. */
export const NewsType = { 纯文本: 0, 纯图片: 1, 图文: 2 } as const;
