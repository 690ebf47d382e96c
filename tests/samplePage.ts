import { build, type Plugin, type Rolldown } from "vite";
import { pictures } from "../mobile/client/resources/drawPictures";
import { test } from "./app";

/** The restriction screens stay plain pages with their names, to be walked through. */
const plainScreens: Plugin = {
  name: "plain-screens",
  load: (id) => (id.endsWith("/xxgz/screens.ts") ? "export const screens = {};" : undefined),
};

/** For all tests of a file: this address has a page that runs one script of this folder, to try a part of the app by itself. */
export function serveSample(address: string, script: string) {
  let body: string;
  // One after the other, so that it is built once
  test.describe.configure({ mode: "default" });
  test.beforeAll(async () => {
    body = await buildPage(script);
  });
  test.beforeEach(({ context }) =>
    context.route(`**${address}`, (route) => route.fulfill({ contentType: "text/html; charset=utf-8", body })),
  );
}

async function buildPage(script: string) {
  const [built] = (await build({
    configFile: false,
    logLevel: "error",
    plugins: [pictures(), plainScreens],
    build: {
      write: false,
      lib: { entry: `tests/${script}`, formats: ["es"] },
      rolldownOptions: { output: { codeSplitting: false } },
    },
  })) as Rolldown.RolldownOutput[];
  const files = built?.output.map((file) =>
    file.type === "chunk" ? `<script type="module">${file.code}</script>` : `<style>${file.source}</style>`,
  );
  return `<!doctype html><meta name="viewport" content="width=device-width">${files?.reverse().join("")}`;
}
