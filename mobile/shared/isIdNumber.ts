const weights = [7, 9, 10, 5, 8, 4, 2, 1, 6, 3, 7, 9, 10, 5, 8, 4, 2];

/** Whether this is the number of a resident's identity card. The older numbers of 15 digits carry no check digit. */
export function isIdNumber(text: string | null | undefined) {
  const id = text?.trim().toUpperCase() ?? "";
  if (/^\d{15}$/.test(id)) return true;
  if (!/^\d{17}[\dX]$/.test(id)) return false;
  const sum = weights.reduce((sum, weight, i) => sum + weight * Number(id[i]), 0);
  return id[17] === "10X98765432"[sum % 11];
}
