/** Files that are here, or on their way. This one came with the start page, and what it is bundled with. */
const files = new Map<string, Promise<unknown>>([[import.meta.url, Promise.resolve()]]);

/**
 * What each `import()` does in the built app. Most browsers never ask again for a script that once couldn't be imported.
 * So the script, what it imports and its styles are loaded first: as long as one of them is missing, nothing is imported,
 * and the next try loads it again.
 */
export async function importCode<T>(load: () => Promise<T>, needed: readonly string[] = [], importer = "") {
  const addresses = needed.map((file) => new URL(file, importer).href);
  await Promise.all(addresses.map(bring));
  // Chromium keeps the failure of each link for the next one who asks, and only then looks anew
  for (const _ of addresses) {
    try {
      return await load();
    } catch {}
  }
  // A script that came half, as if it were whole, stays so in this page. The next one finds the whole
  await Promise.all(addresses.map(fetchFile));
  return load();
}

function bring(address: string) {
  const known = files.get(address);
  if (known) return known;
  const link = address.endsWith(".css") ? { rel: "stylesheet" } : { rel: "preload", as: "script" };
  const coming = addLink(address, link)
    // Browsers also remember a link that has failed, but not what is fetched: then it comes from their cache
    .catch(() => fetchFile(address).then(() => link.as || addLink(address, link)))
    .catch((failure) => {
      files.delete(address);
      throw failure;
    });
  files.set(address, coming);
  return coming;
}

/** The quick way: what it brings is imported from memory. */
const addLink = (href: string, kind: Partial<HTMLLinkElement>) =>
  new Promise((onload, onerror) => {
    const link = document.createElement("link");
    document.head.append(Object.assign(link, kind, { crossOrigin: "", href, onload, onerror }));
  });

/** Past the browser's cache, which then has the whole file. */
async function fetchFile(address: string) {
  const response = await fetch(address, { cache: "reload" });
  if (!response.ok) throw new Error(`${response.status}: ${address}`);
  await response.blob();
}
