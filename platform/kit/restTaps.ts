let rests = 0;

/**
 * Lets nothing be tapped for a moment: the second of two quick taps is not meant for what the first has brought. Answers
 * how to end it, unless a newer one has begun.
 */
export function restTaps(milliseconds = 350) {
  const own = ++rests;
  const end = () => {
    if (own === rests) document.body.classList.remove("ui-resting");
  };
  document.body.classList.add("ui-resting");
  setTimeout(end, milliseconds);
  return end;
}
