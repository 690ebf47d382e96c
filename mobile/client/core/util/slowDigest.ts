// PBKDF2 with SHA-256, in code of the app: the browser's own is missing where the page comes without encryption.
import { utf8Encode } from "../bytes";

/** The first 32 bits behind the point of the roots of the first primes. */
const fractions = (root: (prime: number) => number, count: number) => {
  const primes: number[] = [];
  for (let n = 2; primes.length < count; n++) if (primes.every((prime) => n % prime)) primes.push(n);
  return Int32Array.from(primes, (prime) => (root(prime) % 1) * 2 ** 32);
};
const constants = fractions(Math.cbrt, 64);
const start = fractions(Math.sqrt, 8);
const words = new Int32Array(64);

const turn = (value: number, by: number) => (value >>> by) | (value << (32 - by));

/** One step of SHA-256: takes a block of 16 words into a state of eight. */
function mix(from: Int32Array, block: Int32Array) {
  words.set(block);
  for (let i = 16; i < 64; i++) {
    const early = words[i - 15] as number;
    const late = words[i - 2] as number;
    words[i] =
      (words[i - 16] as number) +
      (turn(early, 7) ^ turn(early, 18) ^ (early >>> 3)) +
      (words[i - 7] as number) +
      (turn(late, 17) ^ turn(late, 19) ^ (late >>> 10));
  }
  let [a = 0, b = 0, c = 0, d = 0, e = 0, f = 0, g = 0, h = 0] = from;
  for (let i = 0; i < 64; i++) {
    const one =
      (h +
        (turn(e, 6) ^ turn(e, 11) ^ turn(e, 25)) +
        ((e & f) ^ (~e & g)) +
        (constants[i] as number) +
        (words[i] as number)) |
      0;
    const two = ((turn(a, 2) ^ turn(a, 13) ^ turn(a, 22)) + ((a & b) ^ (a & c) ^ (b & c))) | 0;
    h = g;
    g = f;
    f = e;
    e = (d + one) | 0;
    d = c;
    c = b;
    b = a;
    a = (one + two) | 0;
  }
  const state = Int32Array.of(a, b, c, d, e, f, g, h);
  for (let i = 0; i < 8; i++) state[i] = (state[i] as number) + (from[i] as number);
  return state;
}

/** Up to 64 bytes as a block, with zeros behind them. */
function blockOf(bytes: Iterable<number>) {
  const view = new DataView(new ArrayBuffer(64));
  let at = 0;
  for (const byte of bytes) view.setUint8(at++, byte);
  return Int32Array.from({ length: 16 }, (_, i) => view.getInt32(4 * i));
}

/** The last block of a text, which ends with a bit and the length of all. The key's block lies before. */
function lastBlockOf(bytes: Uint8Array) {
  const block = blockOf([...bytes, 0x80]);
  block[15] = 8 * (64 + bytes.length);
  return block;
}

/** The digest of a short text (at most 64 bytes, the salt 51) in hexadecimal digits. Each round makes a guess dearer. */
export function slowDigest(text: string, salt: string, rounds: number) {
  const key = blockOf(utf8Encode(text));
  const keyed = (pad: number) =>
    mix(
      start,
      key.map((word) => word ^ pad),
    );
  const [inner, outer] = [keyed(0x36363636), keyed(0x5c5c5c5c)];

  const block = lastBlockOf(new Uint8Array(32));
  const sign = (content: Int32Array) => {
    block.set(mix(inner, content));
    return mix(outer, block);
  };
  let last = sign(lastBlockOf(utf8Encode(`${salt}\0\0\0\x01`)));
  const sum = last.slice();
  for (let round = 1; round < rounds; round++) {
    block.set(last);
    last = sign(block);
    for (let i = 0; i < 8; i++) sum[i] = (sum[i] as number) ^ (last[i] as number);
  }
  return Array.from(sum, (word) => (word >>> 0).toString(16).padStart(8, "0")).join("");
}
