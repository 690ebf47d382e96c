import * as PlaceHistory from "../PlaceHistory";
import { getPerson, isPresent } from "../session/person";

interface Screen {
  own(release: () => void): void;
}

interface Field {
  typed: unknown;
}

/** What stood in the forms behind the entries of the history. */
const forms = new Map<number, { values: unknown[]; owner: ReturnType<typeof getPerson> }>();

/**
 * Keeps what the user enters while he is on another screen: at a picker, or reading the terms. When a step back leads him to
 * the form again, it is there; a form that he opens anew begins empty, and nobody else sees it. Call it in `init()`, after
 * the fields have got their first values. Answers whether something was there.
 */
export function keepTyped(screen: Screen, fields: readonly Field[]) {
  const entry = PlaceHistory.entry;
  const form = forms.get(entry);
  const isHis = form !== undefined && isPresent(form.owner);
  if (isHis) for (const [i, field] of fields.entries()) field.typed = form.values[i];
  // Not of who is there when the screen stops: a logout leads away from it, too
  const owner = getPerson();
  screen.own(() => forms.set(entry, { values: fields.map((field) => field.typed), owner }));
  return isHis;
}
