// Codes and the ends of numbers are short: only how few can be tried keeps them secret.
import { WebTransException } from "../mobile/shared/wire/WebTransException";
import { keep, type World } from "./World";

/** So many wrong ones, then none is taken for an hour, not even the right one. */
const most = 15;
const hour = 3_600_000;

/** What was guessed wrong, how often and when last, in milliseconds. */
const guessesOf = keep<Map<string, { wrong: number; last: number }>>("wrongGuesses", () => new Map());

/** Fails while something may not be guessed: the code of a phone number, say. `what` names it to the user. */
export function checkGuesses(world: World, key: string, what: string) {
  const { wrong = 0, last = 0 } = guessesOf(world).get(key) ?? {};
  const minutes = Math.ceil((last + hour - Date.now()) / 60_000);
  if (wrong >= most && minutes > 0) throw new WebTransException(null, `${what}输错次数过多，请${minutes}分钟后再试！`);
}

/** Counts a wrong one, also when the call fails. */
export function countGuess(world: World, key: string) {
  world.afterwards(() => {
    const guesses = guessesOf(world);
    const { wrong, last } = guesses.get(key) ?? { wrong: 0, last: 0 };
    guesses.set(key, { wrong: last + hour < Date.now() ? 1 : wrong + 1, last: Date.now() });
  });
}

/** A right one ends the count. */
export function forgetGuesses(world: World, key: string) {
  guessesOf(world).delete(key);
}
