import { createHash } from "node:crypto";
import { transport } from "../settings.json";

/** The payload of a call as the app sends it: signed, with the time and the phone, in shuffled Base64. */
export function readSigned(body: string) {
  const plain = Buffer.from(inOrder(body), "base64").toString();
  const [, payload, digest, time] = /^(.*)\|([\dA-F]{32})\|(\d+)(?:\|.*)?$/s.exec(plain) ?? [];
  if (payload === undefined) return undefined;
  const signed = payload.replace(/[\r\n]/g, "") + transport.signingConstant + time;
  return createHash("md5").update(signed).digest("hex").toUpperCase() === digest ? payload : undefined;
}

/** The characters at odd positions come first, then those at even ones. */
function inOrder(shuffled: string) {
  const half = Math.floor(shuffled.length / 2);
  return Array.from(shuffled, (_, i) => shuffled[i % 2 ? (i - 1) / 2 : half + i / 2]).join("");
}
