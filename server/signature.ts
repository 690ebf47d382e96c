import { createHash } from "node:crypto";
import { transport } from "../settings.json";

/** The payload of a call, and when the phone has sent it. They come signed, with the phone's name, in shuffled Base64. */
export function openSigned(body: Buffer) {
  const plain = Buffer.from(inOrder(body).toString("latin1"), "base64").toString();
  // What follows the payload is short, and a search through three photos is not
  const end = plain.slice(-1000);
  const [, rest, digest, time] = /^(.*)\|([\dA-F]{32})\|(\d+)(?:\|.*)?$/s.exec(end) ?? [];
  if (rest === undefined) return undefined;
  const payload = plain.slice(0, plain.length - end.length + rest.length);
  const signed = payload.replace(/[\r\n]+/g, "") + transport.signingConstant + time;
  const isSigned = createHash("md5").update(signed).digest("hex").toUpperCase() === digest;
  return isSigned ? { payload, sentAt: Number(time) } : undefined;
}

export const readSigned = (body: Buffer) => openSigned(body)?.payload;

/** The characters at odd positions come first, then those at even ones. */
function inOrder(shuffled: Buffer) {
  const ordered = Buffer.alloc(shuffled.length);
  const half = shuffled.length >> 1;
  for (let i = 0; i < shuffled.length; i++) ordered[i < half ? 2 * i + 1 : 2 * (i - half)] = shuffled[i] as number;
  return ordered;
}
