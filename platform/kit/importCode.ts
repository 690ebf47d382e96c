/** Files that are here, or on their way. This one came with the start page, and what it is bundled with. */
const files = new Map<string, Promise<unknown>>([[import.meta.url, Promise.resolve()]]);
const failed = new Set<string>();

/**
 * What each `import()` does in the built app. Most browsers never ask again for a script that once couldn't be imported.
 * So the script, what it imports and its styles are loaded first: as long as one of them is missing, nothing is imported,
 * and the next try loads it again.
 */
export async function importCode<T>(load: () => Promise<T>, needed: readonly string[] = [], importer = "") {
  const addresses = needed.map((file) => new URL(file, importer).href);
  await Promise.all(addresses.map(bring));
  // Chromium keeps a failure for the next one who asks. Then it looks anew
  return addresses.some((address) => failed.has(address)) ? load().catch(load) : load();
}

function bring(address: string) {
  const known = files.get(address);
  if (known) return known;
  const isStyles = address.endsWith(".css");
  const coming = (failed.has(address) && !isStyles ? fetchFile(address) : addLink(address, isStyles)).catch(
    (failure) => {
      files.delete(address);
      failed.add(address);
      throw failure;
    },
  );
  files.set(address, coming);
  return coming;
}

/** The quick way: what it brings is imported from memory. A script that didn't come so once never does. */
function addLink(href: string, isStyles: boolean) {
  return new Promise<unknown>((done, fail) => {
    const kind = isStyles ? { rel: "stylesheet" } : { rel: "preload", as: "script" };
    const link = Object.assign(document.createElement("link"), kind, { crossOrigin: "", href });
    link.onload = done;
    link.onerror = () => {
      link.remove();
      fail(new Error(href));
    };
    document.head.append(link);
  });
}

/** Then it is imported from the browser's cache. */
async function fetchFile(address: string) {
  const response = await fetch(address);
  if (!response.ok) throw new Error(`${response.status}: ${address}`);
  await response.arrayBuffer();
}
