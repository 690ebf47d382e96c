import type { Plugin, Rolldown } from "vite";
import settings from "../settings.json" with { type: "json" };
import { buildScript } from "./ownServer.ts";

/** Who comes with an empty cache opens the app for the first time and sees the guide. */
const firstScreen = "SetupVersionView";

/** Runs in the built page before the app is there. */
const firstScript = "mobile/client/startPage.ts";

/**
 * Names the app in its start page. The built page also loads the first screen together with the first script, and asks for a
 * returning user before that.
 */
export const startPage = (): Plugin => ({
  name: "start-page",
  transformIndexHtml: {
    order: "post",
    async handler(page, { path, bundle }) {
      if (path !== "/index.html") return;
      const { script, siteId } = settings.analytics;
      const code = bundle ? `<script>${(await buildScript(firstScript)).code}</script>` : "";
      return {
        // The call leaves while the rest of the page is still on its way
        html: page
          .replace("%orgName%", settings.edition.orgName)
          .replace(/<meta charset.*?>/, (charset) => charset + code),
        tags: [
          ...(bundle ? filesOf(firstScreen, bundle) : []).map((file) => ({
            tag: "link",
            // As platform/kit/importCode asks for them
            attrs: { rel: "preload", as: file.endsWith(".css") ? "style" : "fetch", crossorigin: true, href: file },
          })),
          ...(script ? [{ tag: "script", attrs: { async: true, src: script + siteId } }] : []),
        ],
      };
    },
  },
});

/** The files of a screen's own code, with what only screens share. */
function filesOf(screen: string, bundle: Rolldown.OutputBundle) {
  const files = new Set<string>();
  const add = (chunk?: Rolldown.OutputBundle[string]) => {
    if (chunk?.type !== "chunk" || chunk.isEntry || files.has(chunk.fileName)) return;
    files.add(chunk.fileName);
    for (const sheet of chunk.viteMetadata?.importedCss ?? []) files.add(sheet);
    for (const file of chunk.imports) add(bundle[file]);
  };
  add(Object.values(bundle).find((file) => file.type === "chunk" && file.name === screen));
  return [...files];
}
