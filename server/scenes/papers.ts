import { photo, round, type Size } from "./svg";

interface Paper {
  size?: Size;
  /** The vehicle's licence, the driver's, or an insurance policy, each with its two pages. */
  kind: keyof typeof pages;
}

const pages = {
  vehicle: [
    ["机动车行驶证", "号牌号码", "所有人", "住址", "品牌型号", "注册日期"],
    ["机动车行驶证副页", "号牌号码", "档案编号", "核定载人数", "检验记录", "备注"],
  ],
  driver: [
    ["机动车驾驶证", "证号", "姓名", "住址", "初次领证", "准驾车型"],
    ["机动车驾驶证副页", "证号", "姓名", "档案编号", "记录", "备注"],
  ],
  policy: [
    ["机动车保险单", "号牌号码", "被保险人", "险种", "保险期间", "签单日期"],
    ["保险单副页", "号牌号码", "保险金额", "保险费", "特别约定", "备注"],
  ],
} as const;

const portrait =
  '<g transform="translate(41 17)"><path fill="#dcebf4" d="M0 0h13v17H0z"/><circle cx="6.500" cy="6.500" r="3.500" fill="#f0c9ac"/><path fill="#4f7396" d="M1 17q0-6 5.500-6t5.500 6z"/></g>';
const seal =
  '<path fill="none" stroke="#d9534a" stroke-width=".900" d="M43 31h11v11H43zm2.500 3h6m-6 2.500h6m-6 2.500h6"/>';

function page([title, ...rows]: readonly string[], picture: string) {
  const lines = rows.map((row, i) => {
    const y = 16 + i * 6.5;
    return `<text x="4" y="${y}">${row}</text><path stroke="#c9d8e2" stroke-width="1.800" stroke-linecap="round" d="M18 ${y - 1}h${i % 2 ? 14 : 20}"/>`;
  });
  return `<rect width="58" height="46" rx="2" fill="#f8fbf7"/><text x="29" y="7.500" font-size="3.600" font-weight="700" text-anchor="middle" fill="#2f4858">${title}</text><g font-size="2.800" fill="#5c6b75">${lines.join("")}</g>${picture}`;
}

/** A document that lies open on a table. */
export function drawPaper({ size = [1280, 960], kind }: Paper) {
  const [front, back] = pages[kind];
  // It fits into the photo, however the phone is held
  const seen = Math.max(100, (136 * size[1]) / size[0]);
  return photo(
    size,
    seen,
    `<path fill="#c79f78" d="M-200 0h400v400h-400z"/><path stroke="#b58d67" stroke-width=".800" d="M-200 18h400m-400 21h400m-400 24h400m-400 20h400m-400 22h400m-400 26h400m-400 21h400"/><g transform="translate(0 ${round(seen / 2 - 50)}) rotate(-2 0 50)"><rect x="-64" y="23" width="128" height="55" rx="3" fill="#24313c" opacity=".250"/><rect x="-64" y="21" width="128" height="55" rx="3" fill="#1d4f7c"/><path stroke="#163f64" stroke-width="1" d="M0 21v55"/><g transform="translate(-61.500 25.500)">${page(front, kind === "driver" ? portrait : seal)}</g><g transform="translate(3.500 25.500)">${page(back, "")}</g></g>`,
  );
}
