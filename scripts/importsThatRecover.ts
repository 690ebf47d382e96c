import type { Plugin, Rolldown } from "vite";

/** In the built app every `import()` goes through `platform/kit/importCode`, which is told all files that it needs. */
export function importsThatRecover(): Plugin {
  let files: Rolldown.OutputBundle = {};
  return {
    name: "imports-that-recover",
    enforce: "pre",
    config: () => ({
      build: {
        modulePreload: {
          polyfill: false,
          // Vite leaves out the file itself when it needs no others. Where only styles are imported, there is none
          resolveDependencies: (file, others, { hostType }) =>
            hostType === "js" && file in files ? [...new Set([file, ...others])] : others,
        },
      },
    }),
    // Vite's own helper, which has the browser load scripts ahead
    load: (id) =>
      id === "\0vite/preload-helper.js"
        ? 'export { importCode as __vitePreload } from "/platform/kit/importCode.ts"'
        : undefined,
    generateBundle: {
      order: "pre",
      handler(_, bundle) {
        files = bundle;
        for (const file of Object.values(bundle)) {
          if (file.type === "chunk") putSharedStylesFirst(file, bundle);
          else if (file.fileName.endsWith(".css")) file.source += "#end{}";
        }
      },
    },
  };
}

/**
 * A screen's sheet changes what the sheets say that it shares with others, so it comes after them, as in the sources. Vite
 * puts a sheet that has a file of its own behind those of whoever imports it.
 */
function putSharedStylesFirst({ imports, viteMetadata }: Rolldown.OutputChunk, bundle: Rolldown.OutputBundle) {
  const own = viteMetadata?.importedCss;
  if (!own?.size) return;
  const stylesOf = (name: string) => {
    const file = bundle[name];
    return file?.type === "chunk" ? [...(file.viteMetadata?.importedCss ?? [])] : [];
  };
  const ordered = new Set([...imports.flatMap(stylesOf), ...own]);
  own.clear();
  for (const style of ordered) own.add(style);
}
