import type { IncomingMessage } from "node:http";

/** Room for three photos of the largest size that the app takes, as text. */
const limit = 16 * 2 ** 20;

/**
 * What came with a request, or undefined when it is too much. That is still taken, and dropped: a browser that can't get
 * rid of it would hear no answer.
 */
export async function readBody(request: IncomingMessage) {
  const parts: Buffer[] = [];
  let size = 0;
  for await (const part of request) {
    size += part.length;
    if (size <= limit) parts.push(part);
    else parts.length = 0;
  }
  return size <= limit ? Buffer.concat(parts) : undefined;
}
