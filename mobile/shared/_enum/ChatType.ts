/** Kinds of message in the chat with an insurance manager. */
export const ChatType = { 文字: "0", 图片: "1", 车险询价: "2", 车险报价: "3" } as const;
