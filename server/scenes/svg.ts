// What all drawn photos share. They are SVG texts: the server sends them as they are, and the desk's camera paints them
// into a JPEG.

export type Size = readonly [width: number, height: number];

export type Light = "day" | "dusk" | "night";

/** How light it is at a time "yyyy-MM-dd HH:mm:ss". */
export function lightAt(time: string): Light {
  const hour = Number(time.slice(11, 13));
  if (hour < 6 || hour > 18) return "night";
  return hour === 6 || hour === 18 ? "dusk" : "day";
}

/** A photo of that many pixels, through which one sees so much of the drawing's height, around x = 0. */
export function photo([width, height]: Size, seen: number, drawing: string) {
  const wide = (seen * width) / height;
  const box = `${round(-wide / 2)} 0 ${round(wide)} ${seen}`;
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="${box}" width="${width}" height="${height}" font-family="'PingFang SC','Noto Sans SC','Noto Sans CJK SC',sans-serif">${drawing}</svg>`;
}

/** The same numbers between 0 and 1 for the same seed, one at each call. */
export function chances(seed: number) {
  let last = (Math.abs(Math.trunc(seed)) * 7919 + 11) % 2147483647;
  return () => {
    last = (last * 48271) % 2147483647;
    return last / 2147483647;
  };
}

export const pick = <T>(list: readonly T[], chance: number) => list[Math.floor(chance * list.length)] as T;

export const round = (value: number) => Math.round(value * 100) / 100;

const toMarkup = (text: string) =>
  text.replace(/[&<>"]/g, (sign) => `&#${sign.charCodeAt(0)};`).replace(/\p{Cc}/gu, " ");

/** One line of text that is made smaller until it fits. */
export function line(text: string, x: number, y: number, { width, size, isEven, style = "" }: LineStyle) {
  const signs = Array.from(text).reduce((sum, sign) => sum + (sign > "\u2e80" ? 1 : 0.6), 0);
  const fitting = round(Math.min(size, width / signs));
  const length = isEven ? `textLength="${round(signs * fitting)}" lengthAdjust="spacingAndGlyphs" ` : "";
  return `<text x="${round(x)}" y="${round(y)}" font-size="${fitting}" ${length}${style}>${toMarkup(text)}</text>`;
}

interface LineStyle {
  width: number;
  /** Of the letters. */
  size: number;
  /** Wide letters take no more room than others, as on a plate. */
  isEven?: true;
  /** Further attributes. */
  style?: string;
}
