// Codes, passwords and the ends of numbers are short: only how few can be tried keeps them secret. Whatever opens something
// to who knows it goes through `countGuess`.
import { WebTransException } from "../mobile/shared/wire/WebTransException";
import type { Caller } from "./Caller";
import { keep, type World } from "./World";

/** Whoever tries. What the city looks up again by itself comes from no network. */
export type Guesser = Pick<Caller, "world"> & Partial<Pick<Caller, "network">>;

/** So many wrong ones, then none is taken for an hour, not even the right one. */
const most = 15;
/** The same for all from one network, so that nobody tries one code on all phone numbers. */
const mostOfNetwork = 20 * most;
const hour = 3_600_000;

/** What was guessed wrong, how often and when last, in milliseconds; the latest at the end. */
const guessesOf = keep<Map<string, { wrong: number; last: number }>>("wrongGuesses", () => new Map());

/** The clock can have been wrong, so what lies ahead is over, too. */
const isOver = (last: number) => Math.abs(Date.now() - last) >= hour;

const networkOf = ({ network }: Guesser) => (network ? [`network ${network}`] : []);

function check(world: World, key: string, limit: number, what: string) {
  const { wrong = 0, last = 0 } = guessesOf(world).get(key) ?? {};
  if (wrong < limit || isOver(last)) return;
  const minutes = Math.min(60, Math.ceil((last + hour - Date.now()) / 60_000));
  throw new WebTransException(null, `${what}输错次数过多，请${minutes}分钟后再试！`);
}

/** Fails while something may not be guessed: the code of a phone number, say. `what` names it to the user. */
export function checkGuesses(guesser: Guesser, key: string, what: string) {
  check(guesser.world, key, most, what);
  for (const network of networkOf(guesser)) check(guesser.world, network, mostOfNetwork, what);
}

/** The same for a guess that was made. A wrong one counts, also when the call fails; a right one ends the count. */
export function countGuess(guesser: Guesser, key: string, what: string, isRight: boolean) {
  const { world } = guesser;
  checkGuesses(guesser, key, what);
  if (isRight) return forgetGuesses(world, key);
  world.afterwards(() => {
    for (const counted of [key, ...networkOf(guesser)]) countWrong(world, counted);
  });
}

function countWrong(world: World, key: string) {
  const guesses = guessesOf(world);
  const { wrong, last } = guesses.get(key) ?? { wrong: 0, last: 0 };
  guesses.delete(key);
  for (const [old, { last }] of guesses) {
    if (!isOver(last)) break;
    guesses.delete(old);
  }
  guesses.set(key, { wrong: isOver(last) ? 1 : wrong + 1, last: Date.now() });
}

export const forgetGuesses = (world: World, key: string) => void guessesOf(world).delete(key);
