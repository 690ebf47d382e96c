/** Files that are here, or on their way. This one came with the start page, and what it is bundled with. */
const files = new Map<string, Promise<unknown>>([[import.meta.url, Promise.resolve()]]);

/**
 * What each `import()` does in the built app. Most browsers never ask again for a script that once didn't come. So the
 * script, what it imports and its styles are fetched first: as long as one of them is missing, nothing is imported, and the
 * next try fetches it again. Then the browser finds all of them in its cache.
 */
export async function importCode<T>(load: () => Promise<T>, needed: readonly string[] = [], importer = "") {
  await Promise.all(needed.map((file) => bring(new URL(file, importer).href)));
  return load();
}

function bring(address: string) {
  const known = files.get(address);
  if (known) return known;
  const coming = (address.endsWith(".css") ? addStyles(address) : fetchFile(address)).catch((failure) => {
    files.delete(address);
    throw failure;
  });
  files.set(address, coming);
  return coming;
}

async function fetchFile(address: string) {
  const response = await fetch(address);
  if (!response.ok) throw new Error(`${response.status}: ${address}`);
  await response.arrayBuffer();
}

function addStyles(href: string) {
  return new Promise<unknown>((done, fail) => {
    const link = Object.assign(document.createElement("link"), { rel: "stylesheet", crossOrigin: "", href });
    link.onload = done;
    link.onerror = () => {
      link.remove();
      fail(new Error(href));
    };
    document.head.append(link);
  });
}
