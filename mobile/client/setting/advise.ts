// What both ways to write to the traffic police have in common.

export const prompt = "请输入您的问题或建议（100字内）";

/** In UTF-16 units, as a field counts them. */
export const maxLength = 100;
