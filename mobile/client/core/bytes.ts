export const utf8Encode = (text: string) => new TextEncoder().encode(text);

/** Base64 without "=" at the end. */
export function base64Encode(bytes: Uint8Array) {
  let binary = "";
  for (let i = 0; i < bytes.length; i += 8192) binary += String.fromCharCode(...bytes.subarray(i, i + 8192));
  return btoa(binary).replace(/=+$/, "");
}
