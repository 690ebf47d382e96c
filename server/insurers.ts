/** The city's car insurers. */
export const insurers = [
  { code: "YQ", name: "云桥财险" },
  { code: "JJ", name: "霁江财险" },
  { code: "WY", name: "望岳车险" },
  { code: "WH", name: "苇湖互助保险" },
  { code: "QP", name: "青屏财险" },
  { code: "SP", name: "沙浦互助保险" },
];
