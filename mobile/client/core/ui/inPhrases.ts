import "../../resources/kit/dialog.css";

const sentencePart = /[^，。！？；：、,!?;\n]+[，。！？；：、,!?;\n”’）》」\s]*|./gs;
const opening = /[“‘（《「(]$/;
/** What begins no line, though it is a word of its own. */
const bound = /^(?:[的了吗呢吧]|[^\p{L}\p{N}“‘（《「(])/u;

/**
 * The parts of a text between which a line may end: after a clause, and between the words of one that is longer than a line.
 * No browser knows by itself where a speaker would breathe.
 */
export function partsOf(text: string, perLine: number) {
  const parts: string[] = [];
  for (const [clause] of text.matchAll(sentencePart)) {
    if (clause.length <= perLine || !("Segmenter" in Intl)) {
      parts.push(clause);
      continue;
    }
    const from = parts.length;
    for (const { segment } of new Intl.Segmenter("zh", { granularity: "word" }).segment(clause)) {
      const before = parts.length > from ? parts.pop() : undefined;
      if (before === undefined) parts.push(segment);
      else if (bound.test(segment) || opening.test(before)) parts.push(before + segment);
      else parts.push(before, segment);
    }
  }
  return parts;
}

/**
 * A message whose lines end where a speaker would breathe, in an element with `word-break: keep-all`. `perLine` is how many
 * characters of the usual size have room in a line.
 */
export function inPhrases(text: string, perLine: number) {
  const { fontSize } = getComputedStyle(document.documentElement);
  const parts = partsOf(text, (perLine * 16) / Number.parseFloat(fontSize));
  return parts.flatMap((part, i) => (i ? [document.createElement("wbr"), part] : [part]));
}
