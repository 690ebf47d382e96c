import type { KeptFiles } from "./phone";

/** What can go wrong, in the order of the way: the phone's storage, the folder, the file in it, what comes through the network. */
export type FileStep = "storage" | "folder" | "file" | "transfer";

export class FileFailure extends Error {
  readonly step: FileStep;
  /** Of a transfer: 1 when nothing is at the address, 3 when the connection broke. */
  readonly code: number;

  constructor(step: FileStep, cause: unknown, code = 0) {
    super(`${step} ${code}: ${cause}`);
    this.step = step;
    this.code = code;
  }
}

/** Milliseconds without anything new. */
const PATIENCE = 36_000;

const during = <T>(step: FileStep, work: Promise<T>) =>
  work.catch((cause) => {
    throw new FileFailure(step, cause);
  });

const isMissing = (failure: unknown) => failure instanceof DOMException && failure.name === "NotFoundError";

/** A browser has a file system of its own for each site; nobody else sees it. */
const openStorage = () =>
  during(
    "storage",
    (async () => navigator.storage.getDirectory())(), // an old browser has none
  );

const split = (path: string) => path.split("/") as [folder: string, name: string];

function addressOf(file: Blob) {
  const address = URL.createObjectURL(file);
  return { address, close: () => URL.revokeObjectURL(address) };
}

const browserFiles: KeptFiles = {
  async fetch(address, path, onProgress, signal) {
    const [folderName, name] = split(path);
    const storage = await openStorage();
    const folder = await during("folder", storage.getDirectoryHandle(folderName, { create: true }));
    const file = await during("file", folder.getFileHandle(name, { create: true }));
    // What is written counts when it is closed
    const target = await during("file", file.createWritable());
    try {
      await transfer(address, (part) => during("file", target.write(part)), onProgress, signal);
      await during("file", target.close());
    } catch (failure) {
      await target.abort().catch(() => {});
      await folder.removeEntry(name).catch(() => {});
      throw failure;
    }
  },

  async open(path) {
    const [folderName, name] = split(path);
    try {
      const folder = await (await openStorage()).getDirectoryHandle(folderName);
      const file = await (await folder.getFileHandle(name)).getFile();
      return file.size ? addressOf(file) : undefined; // none when the app ended before it had come
    } catch (failure) {
      if (isMissing(failure)) return;
      throw failure;
    }
  },

  async delete(path) {
    const [folderName, name] = split(path);
    const storage = await openStorage();
    try {
      await (await storage.getDirectoryHandle(folderName)).removeEntry(name);
    } catch (failure) {
      if (!isMissing(failure)) throw new FileFailure("file", failure);
    }
  },

  async clear() {
    const storage = await openStorage();
    for await (const name of storage.keys()) await storage.removeEntry(name, { recursive: true });
  },
};

const CACHE = "kept files";
const openCache = () => during("storage", (async () => caches.open(CACHE))());

/** For browsers that can read such files, but not write them: there they are kept answers. */
const cachedFiles: KeptFiles = {
  async fetch(address, path, onProgress, signal) {
    const cache = await openCache();
    const parts: Uint8Array<ArrayBuffer>[] = [];
    const type = await transfer(address, async (part) => void parts.push(part), onProgress, signal);
    await during("file", cache.put(path, new Response(new Blob(parts, { type }))));
  },

  async open(path) {
    const answer = await (await openCache()).match(path);
    return answer && addressOf(await answer.blob());
  },

  async delete(path) {
    const cache = await openCache();
    await during("file", cache.delete(path));
  },

  async clear() {
    await caches.delete(CACHE);
  },
};

/** Answers the file's type. */
async function transfer(
  address: string,
  write: (part: Uint8Array<ArrayBuffer>) => Promise<void>,
  onProgress: (percent: number) => void,
  signal: AbortSignal,
) {
  const end = new AbortController();
  const stop = () => end.abort();
  signal.addEventListener("abort", stop);
  let timer = setTimeout(stop, PATIENCE);
  const broken = (cause: unknown) => new FileFailure("transfer", cause, 3);
  try {
    const response = await fetch(address, { signal: end.signal }).catch((cause) => {
      throw broken(cause);
    });
    if (!response.ok || !response.body) throw new FileFailure("transfer", response.status, 1);
    const total = Number(response.headers.get("Content-Length"));
    const reader = response.body.getReader();
    for (let sum = 0; ; ) {
      const { done, value } = await reader.read().catch((cause) => {
        throw broken(cause);
      });
      if (done) return response.headers.get("Content-Type") ?? "";
      clearTimeout(timer);
      timer = setTimeout(stop, PATIENCE);
      await write(value);
      sum += value.length;
      if (total) onProgress(Math.min(100, Math.round((100 * sum) / total)));
    }
  } finally {
    clearTimeout(timer);
    signal.removeEventListener("abort", stop);
  }
}

const canWrite = () => "createWritable" in (globalThis.FileSystemFileHandle?.prototype ?? {});

/** A shell may throw where it should fail later, and answer at once. */
const ofShell = (files: KeptFiles): KeptFiles => ({
  fetch: async (...args) => files.fetch(...args),
  open: async (path) => files.open(path),
  delete: async (path) => files.delete(path),
  clear: async () => files.clear(),
});

const { keptFiles: own } = globalThis.phoneBridge ?? {};
export const keptFiles = own ? ofShell(own) : canWrite() ? browserFiles : cachedFiles;
