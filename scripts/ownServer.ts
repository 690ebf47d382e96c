import { build, type Plugin, type Rolldown } from "vite";
import { refusePort } from "../server/port.ts";

/** Brings the app's own server into Vite's development server, which asks it first. */
export const ownServer = (): Plugin => ({
  name: "own-server",
  configureServer(vite) {
    vite.httpServer?.on("error", refusePort);
    vite.middlewares.use(async (request, response, next) => {
      try {
        const { answer } = await vite.ssrLoadModule("/server/answer.ts");
        if (!(await answer(request, response))) next();
      } catch (error) {
        next(error);
      }
    });
  },
  async transformIndexHtml(page, { server, path, originalUrl }) {
    if (!server || path !== "/index.html") return;
    const { addPhone, withoutPhone } = await server.ssrLoadModule("/server/addPhone.ts");
    return originalUrl === withoutPhone ? page : addPhone(page);
  },
});

/** Lets the device page call the server through the app's own code. Nobody else loads it. */
export const appForDesk = (): Plugin => ({
  name: "app-for-desk",
  transformIndexHtml: {
    order: "pre",
    handler(_, { path }) {
      if (path !== "/index.html") return;
      const children = 'globalThis.appCode = () => import("/server/device/appCode");';
      return [{ tag: "script", attrs: { type: "module" }, children, injectTo: "body" }];
    },
  },
});

/** `import text from "./x?script"` gives the file x.ts and all it imports as one plain script. */
export const scriptTexts = (): Plugin => ({
  name: "script-texts",
  enforce: "pre",
  async load(id) {
    const [entry = "", query] = id.split("?");
    if (query !== "script") return;
    const { code, moduleIds } = await buildScript(entry);
    for (const file of moduleIds) this.addWatchFile(file);
    return `export default ${JSON.stringify(code)}`;
  },
});

/** A file and all it imports as one plain script. */
export async function buildScript(entry: string) {
  const [built] = (await build({
    configFile: false,
    logLevel: "warn",
    build: { write: false, lib: { entry, formats: ["iife"], name: "script" } },
  })) as [Rolldown.RolldownOutput];
  return built.output[0];
}
