/** The name of the start page's first script, which changes with every version of the app. */
const versionOf = (page: Document) => page.querySelector('script[type="module"][src]')?.getAttribute("src");

/**
 * Loads the app anew, at the same address, when the server has a newer version: the files of this one are gone then. Once
 * for each version, in case the browser doesn't get it.
 */
export async function reloadIfOutdated() {
  try {
    const response = await fetch(location.pathname + location.search, { cache: "no-store" });
    if (!response.ok) return;
    // biome-ignore lint/plugin: the page is only read
    const newest = versionOf(new DOMParser().parseFromString(await response.text(), "text/html"));
    if (!newest || newest === versionOf(document) || newest === sessionStorage.reloadedFor) return;
    sessionStorage.reloadedFor = newest;
  } catch {
    // Without a network, or without a place to remember the version, the app stays as it is
    return;
  }
  location.reload();
  await new Promise(() => {});
}
