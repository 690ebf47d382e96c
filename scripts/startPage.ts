import type { Plugin, Rolldown } from "vite";
import settings from "../settings.json" with { type: "json" };

const preload = (file: string) => ({
  tag: "link",
  attrs: file.endsWith(".js")
    ? { rel: "modulepreload", crossorigin: true, href: `/${file}` }
    : file.endsWith(".css")
      ? { rel: "preload", as: "style", crossorigin: true, href: `/${file}` }
      : { rel: "preload", as: "image", href: `/${file}` },
});

/** Names the app in its start page. The built page also loads what a guest sees first together with the first script. */
export const startPage = (): Plugin => ({
  name: "start-page",
  transformIndexHtml: {
    order: "post",
    handler(page, { path, bundle }) {
      if (path !== "/index.html") return;
      const { script, siteId } = settings.analytics;
      return {
        html: page.replace("%orgName%", settings.edition.orgName),
        tags: [
          ...(bundle ? [...filesOf("SetupPreLoginView", bundle), "images/2.0/scene.svg"].map(preload) : []),
          ...(script ? [{ tag: "script", attrs: { async: true, src: script + siteId } }] : []),
        ],
      };
    },
  },
});

function filesOf(screen: string, bundle: Rolldown.OutputBundle) {
  const chunk = Object.values(bundle).find((file) => file.type === "chunk" && file.name === screen);
  return chunk?.type === "chunk" ? [chunk.fileName, ...(chunk.viteMetadata?.importedCss ?? [])] : [];
}
