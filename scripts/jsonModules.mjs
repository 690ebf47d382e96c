// Node gives a JSON file to scripts that ask for it in Node's own way. Registered by the browser tests, this hands it out
// as the app's build does, so that tests can use the app's records.
import { readFile } from "node:fs/promises";
import { fileURLToPath } from "node:url";

export async function load(url, context, next) {
  if (!url.endsWith(".json") || context.importAttributes.type) return next(url, context);
  const values = JSON.parse(await readFile(fileURLToPath(url), "utf8"));
  const source = Object.entries(values).map(([name, value]) => `export const ${name} = ${JSON.stringify(value)};`);
  const all = `export default { ${Object.keys(values).join(", ")} };`;
  return { format: "module", source: [...source, all].join("\n"), shortCircuit: true };
}
