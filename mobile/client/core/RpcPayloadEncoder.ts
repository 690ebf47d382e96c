// Signs and wraps what the app sends to the server's remote services.
import { transport } from "../../../settings.json";
import * as Md5 from "./Md5";

let time = 0;

/** The body of a call: the payload with its signature, the time and the phone, in shuffled Base64. */
export function encode(payload: string, phoneText: string) {
  // The server knows by it which word was the last, also when the phone's clock is put right
  time = Math.max(time + 1, Date.now());
  const digest = Md5.hex(payload.replace(/[\r\n]/g, "") + transport.signingConstant + time).toUpperCase();
  const device = phoneText.trim() ? `|${phoneText}` : "";
  return interleave(Md5.base64Encode(Md5.utf8Encode(`${payload}|${digest}|${time}${device}`)));
}

/** First the characters at odd positions, counted from 0, then those at even ones. */
export const interleave = (text: string) => everyOther(text, 1) + everyOther(text, 0);

function everyOther(text: string, first: number) {
  let half = "";
  for (let i = first; i < text.length; i += 2) half += text[i];
  return half;
}
