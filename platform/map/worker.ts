// The map service, beside the app's own thread.
import { operations } from "./operations";
import { houses } from "./paint/houses";

addEventListener("message", async ({ data: { id, name, values } }) => {
  const operation = operations[name as keyof typeof operations] as (...values: unknown[]) => unknown;
  const answer = await operation(...values);
  postMessage({ id, answer }, { transfer: answer instanceof ImageBitmap ? [answer] : [] });
});

// The first near view needs the houses; now nobody waits for them
setTimeout(houses, 300);
