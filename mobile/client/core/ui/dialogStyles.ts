/** What `inPhrases` makes of a message; the text as it is until that has come. */
export let inPhrases = (text: string, _perLine: number): (string | Node)[] => [text];

/** The look of boxes and toasts comes after the app's first picture, or with the first of them. */
export const loadDialogStyles = () =>
  import("./inPhrases").then(
    (look) => {
      inPhrases = look.inPhrases;
    },
    () => {},
  );
