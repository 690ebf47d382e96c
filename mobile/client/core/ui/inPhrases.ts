import "../../resources/kit/dialog.css";

const clauses = /[^，。！？；：、,!?;\n]+[，。！？；：、,!?;\n”’）》」\s]*|./gs;
const opening = /[“‘（《「(]$/;
/** What begins no line, though it is a word of its own. */
const bound = /^(?:[的了吗呢吧]|[^\p{L}\p{N}“‘（《「(])/u;

/**
 * The parts of a text between which a line may end: after a clause, and between the words of one that is longer than a line.
 * No browser knows by itself where a speaker would breathe.
 */
export const partsOf = (text: string, perLine: number) =>
  Array.from(text.matchAll(clauses), ([clause]) => (clause.length > perLine ? wordsOf(clause) : clause)).flat();

function wordsOf(clause: string) {
  if (!("Segmenter" in Intl)) return clause;
  const words: string[] = [];
  let last = "";
  for (const { segment } of new Intl.Segmenter("zh", { granularity: "word" }).segment(clause)) {
    // Two single characters are often a word that the browser doesn't know
    const areSingle = segment.length === 1 && last.length === 1 && !opening.test(segment);
    const isOne = bound.test(segment) || opening.test(last) || areSingle;
    words.push(isOne ? (words.pop() ?? "") + segment : segment);
    last = segment;
  }
  return words;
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
