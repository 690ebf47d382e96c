import { utf8Encode } from "./bytes";

export { base64Encode, utf8Encode } from "./bytes";

const shifts = [
  [7, 12, 17, 22],
  [5, 9, 14, 20],
  [4, 11, 16, 23],
  [6, 10, 15, 21],
] as const;
const sines = /* @__PURE__ */ Int32Array.from({ length: 64 }, (_, i) => Math.abs(Math.sin(i + 1)) * 2 ** 32);

/** The MD5 digest of a text in lower-case hexadecimal digits. */
export function hex(text: string) {
  const bytes = utf8Encode(text);
  // The text, a closing bit, zeros and the text's length in bits fill blocks of 64 bytes
  const blocks = new DataView(new ArrayBuffer(((bytes.length + 72) >> 6) << 6));
  new Uint8Array(blocks.buffer).set(bytes);
  blocks.setUint8(bytes.length, 0x80);
  blocks.setUint32(blocks.byteLength - 8, bytes.length << 3, true);
  blocks.setUint32(blocks.byteLength - 4, bytes.length / 2 ** 29, true);

  let state: [number, number, number, number] = [0x67452301, 0xefcdab89, 0x98badcfe, 0x10325476];
  for (let at = 0; at < blocks.byteLength; at += 64) {
    let [a, b, c, d] = state;
    for (let i = 0; i < 64; i++) {
      const round = i >> 4;
      const [mix, word] =
        round === 0
          ? [(b & c) | (~b & d), i]
          : round === 1
            ? [(b & d) | (c & ~d), 5 * i + 1]
            : round === 2
              ? [b ^ c ^ d, 3 * i + 5]
              : [c ^ (b | ~d), 7 * i];
      const sum = (a + mix + (sines[i] as number) + blocks.getInt32(at + (word & 15) * 4, true)) | 0;
      const shift = shifts[round as 0 | 1 | 2 | 3][i & 3] as number;
      a = d;
      d = c;
      c = b;
      b = (b + ((sum << shift) | (sum >>> (32 - shift)))) | 0;
    }
    state = [(state[0] + a) | 0, (state[1] + b) | 0, (state[2] + c) | 0, (state[3] + d) | 0];
  }
  const digest = new Uint8Array(Int32Array.from(state).buffer);
  return Array.from(digest, (byte) => byte.toString(16).padStart(2, "0")).join("");
}
