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
      },
    },
  };
}
