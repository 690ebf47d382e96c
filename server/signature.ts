import { createHash } from "node:crypto";
import { transport } from "../settings.json";

/** The payload of a call as the app sends it: signed, with the time and the phone, in shuffled Base64. */
export function readSigned(body: Buffer) {
  const plain = Buffer.from(inOrder(body).toString("latin1"), "base64").toString();
  // What follows the payload is short, and a search through three photos is not
  const end = plain.slice(-1000);
  const [, rest, digest, time] = /^(.*)\|([\dA-F]{32})\|(\d+)(?:\|.*)?$/s.exec(end) ?? [];
  if (rest === undefined) return undefined;
  const payload = plain.slice(0, plain.length - end.length + rest.length);
  const signed = payload.replace(/[\r\n]+/g, "") + transport.signingConstant + time;
  return createHash("md5").update(signed).digest("hex").toUpperCase() === digest ? payload : undefined;
}

/** The characters at odd positions come first, then those at even ones. */
function inOrder(shuffled: Buffer) {
  const ordered = Buffer.alloc(shuffled.length);
  const half = shuffled.length >> 1;
  for (let i = 0; i < shuffled.length; i++) ordered[i < half ? 2 * i + 1 : 2 * (i - half)] = shuffled[i] as number;
  return ordered;
}
