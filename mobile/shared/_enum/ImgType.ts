/** Certificate photos of a mirror's owner: vehicle licence and driving licence. */
export const ImgType = { 行驶证证正副页: "00", 驾驶证正副业: "01" } as const;
