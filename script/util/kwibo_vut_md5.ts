/**
 * Idle: no button leads here in this edition. The MD5 digest of a text, in hexadecimal: servers know requests by it. It
 * keeps nothing secret.
 */

/** How far each of the four rounds turns its words. */
const TURNS = [
  [7, 12, 17, 22],
  [5, 9, 14, 20],
  [4, 11, 16, 23],
  [6, 10, 15, 21],
];
const SINES = Array.from({ length: 64 }, (_, i) => Math.floor(Math.abs(Math.sin(i + 1)) * 2 ** 32));

/** How each round mixes three words, and which word of the block a step takes. */
const ROUNDS: [(b: number, c: number, d: number) => number, (step: number) => number][] = [
  [(b, c, d) => (b & c) | (~b & d), i => i],
  [(b, c, d) => (d & b) | (~d & c), i => 5 * i + 1],
  [(b, c, d) => b ^ c ^ d, i => 3 * i + 5],
  [(b, c, d) => c ^ (b | ~d), i => 7 * i],
];

/** The text's bytes, a mark, and its length in bits at the end of the last block of 64. */
function padded(text: string): DataView {
  const bytes = new TextEncoder().encode(text);
  const all = new Uint8Array(Math.ceil((bytes.length + 9) / 64) * 64);
  all.set(bytes);
  all[bytes.length] = 0x80;
  const view = new DataView(all.buffer);
  view.setBigUint64(all.length - 8, BigInt(bytes.length) * 8n, true);
  return view;
}

export function kwibo_vut_md5(text: string): string {
  const data = padded(text);
  const state = new Int32Array([0x67452301, 0xefcdab89, 0x98badcfe, 0x10325476]);
  for (let block = 0; block < data.byteLength; block += 64) {
    let [a, b, c, d] = state;
    for (let i = 0; i < 64; i++) {
      const round = i >> 4;
      const [mix, word] = ROUNDS[round];
      const sum = (a + mix(b, c, d) + SINES[i] + data.getInt32(block + 4 * (word(i) % 16), true)) | 0;
      const turn = TURNS[round][i % 4];
      [a, b, c, d] = [d, (b + ((sum << turn) | (sum >>> (32 - turn)))) | 0, b, c];
    }
    state.set([state[0] + a, state[1] + b, state[2] + c, state[3] + d]);
  }
  return [...new Uint8Array(state.buffer)].map(byte => byte.toString(16).padStart(2, '0')).join('');
}
