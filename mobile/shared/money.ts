// Money travels and is kept in fen, mostly as a text, and people read it in yuan: fines in lists and notices as whole ones,
// other sums to the fen.

function toYuan(fen: string | number) {
  const [, digits, exponent = 0] = /^([+-]?(?:\d+\.?\d*|\.\d+))(?:e([+-]?\d+))?$/i.exec(String(fen)) ?? [];
  if (!digits) throw new RangeError(`Not an amount: ${fen}`);
  // moving the point is exact, dividing isn't
  return Number(`${digits}e${Number(exponent) - 2}`);
}

export const formatMoney = (yuan: number) => yuan.toFixed(2);

/** "1234.50" for 123450 fen. */
export const formatFenAsYuan = (fen: string | number) => formatMoney(toYuan(fen));

/** "1235" for 123450 fen. */
export const formatFenAsWholeYuan = (fen: string | number) => toYuan(fen).toFixed();

/** "1234.5" for 123450 fen, as one says it in a sentence. */
export const formatFenBriefly = (fen: string | number) => String(toYuan(fen));

const ifKnown =
  (format: (fen: string) => string) =>
  (fen: string | null | undefined, unknown = "-") =>
    /^\s*\d+\s*$/.test(fen ?? "") ? format(String(fen).trim()) : unknown;

/** The same of a record that may know no sum. */
export const knownYuan = ifKnown(formatFenAsYuan);
export const knownWholeYuan = ifKnown(formatFenAsWholeYuan);

/** Whether somebody has typed a sum in yuan. */
export const isAmount = (text: string) => /^[1-9]\d{0,10}\.?\d{0,2}$/.test(text);
