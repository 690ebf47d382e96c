import type { IncomingMessage } from "node:http";
import { takeTurn } from "./turns";

/** Room for three photos of the largest size that the app takes, as text, and for all long requests at the same time. */
const limits = { one: 16 * 2 ** 20, all: 512 * 2 ** 20 };
/** Takes a while to look through. */
const long = 2 ** 20;

/** How much there is of all requests that aren't answered yet. */
let held = 0;

/**
 * Answers with what came with a request, or with undefined when it is too much. That is still taken, and dropped: a browser
 * that can't get rid of it would hear no answer.
 */
export async function withBody(request: IncomingMessage, answer: (body: Buffer | undefined) => unknown) {
  let parts: Buffer[] | undefined = [];
  let size = 0;
  const drop = () => {
    held -= size;
    size = 0;
    parts = undefined;
  };
  try {
    for await (const part of request) {
      size += part.length;
      held += part.length;
      parts?.push(part);
      if (!parts || size > limits.one || (size > long && held > limits.all)) drop();
    }
    if (size > long) await takeTurn();
    await answer(parts && Buffer.concat(parts));
  } finally {
    drop();
  }
}
