// The way to the map service. It is started by the first question, and again after it has failed.
import type { Operations } from "./operations";

type Answer<Name extends keyof Operations> = Awaited<ReturnType<Operations[Name]>>;

let worker: Worker | undefined;
let count = 0;
const questions = new Map<number, { answer: (value: never) => void; fail: (reason: Error) => void }>();

export async function ask<Name extends keyof Operations>(name: Name, ...values: Parameters<Operations[Name]>) {
  // Older browsers can paint in the page alone
  if (!globalThis.OffscreenCanvas) {
    const operation = (await import("./operations")).operations[name] as (...values: unknown[]) => Answer<Name>;
    return operation(...values);
  }
  return new Promise<Answer<Name>>((answer, fail) => {
    worker ??= start();
    questions.set(++count, { answer, fail });
    worker.postMessage({ id: count, name, values });
  });
}

function start() {
  const started = new Worker(new URL("./worker.ts", import.meta.url), { type: "module" });
  started.onmessage = ({ data: { id, answer } }) => {
    questions.get(id)?.answer(answer as never);
    questions.delete(id);
  };
  started.onerror = () => {
    started.terminate();
    worker = undefined;
    for (const { fail } of questions.values()) fail(new Error("The map service can't be reached"));
    questions.clear();
  };
  return started;
}
