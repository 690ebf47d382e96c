/** Files that are here, or on their way. This one came with the start page, and what it is bundled with. */
const files = new Map<string, Promise<unknown>>([[import.meta.url, Promise.resolve()]]);

/**
 * What each `import()` does in the built app. Most browsers never ask again for a script that once couldn't be imported.
 * So the script and all that it imports are fetched first. Nothing is imported as long as one of them is missing, and the next
 * try fetches that one again; what has come, the browser then takes from its cache.
 */
export async function importCode<T>(load: () => Promise<T>, needed: readonly string[] = [], importer = "") {
  const addresses = needed.map((file) => new URL(file, importer).href);
  await Promise.all(addresses.map(bring));
  try {
    return await load();
  } catch {
    // A script that came half, as if it were whole, stays so in this page. The next one finds the whole
    await Promise.all(addresses.map(fetchAnew));
    return load();
  }
}

function bring(address: string) {
  const known = files.get(address);
  if (known) return known;
  const coming = address.endsWith(".css") ? addStyles(address) : fetchFile(address).catch(() => fetchAnew(address));
  files.set(address, coming);
  coming.catch(() => files.delete(address));
  return coming;
}

async function fetchFile(address: string, cache: RequestCache = "default") {
  const response = await fetch(address, { cache });
  if (!response.ok) throw new Error(`${response.status}: ${address}`);
  await response.arrayBuffer();
}

/** Past the browser's cache, which then has the whole file. */
const fetchAnew = (address: string) => fetchFile(address, "reload");

/** A sheet that has to come again keeps its place among the others. */
async function addStyles(href: string) {
  let link = document.createElement("link");
  document.head.append(link);
  const load = () =>
    new Promise((onload, onerror) => {
      const former = link;
      link = document.createElement("link");
      former.replaceWith(Object.assign(link, { rel: "stylesheet", crossOrigin: "", href, onload, onerror }));
    });
  try {
    await load();
    // Half a sheet is no error, but it lacks the rule that the build puts behind each
    const { cssRules = [] } = link.sheet ?? {};
    if (cssRules[cssRules.length - 1]?.cssText.startsWith("#end")) return;
  } catch {}
  await fetchAnew(href);
  await load();
}
