// Vite plug-in that draws the pictures of pictures.json, for the development server and the bundle alike:
//   "images/a/b.png"  is the file images/a/b.svg
//   ".btn-etc"        is a background in "pictures/btn.css", as are all classes that begin with "btn"
//   "pictures/files"  has the contents of all files, by their addresses
import { readFileSync } from "node:fs";
import { createRequire } from "node:module";
import { join } from "node:path";
import type { Plugin } from "vite";

interface Picture {
  /** Width and height in px, as the screen shows it. */
  size: [number, number];
  icon?: string;
  /** An own drawing instead of an icon. */
  file?: string;
  color?: string;
  /** Filled circle behind the icon. */
  disc?: string;
  /** Map mark whose lower right corner is the place. */
  pin?: string;
  /** Map mark whose tip below is the place. */
  drop?: string;
  /** Pale square behind a two-tone icon. */
  tile?: string;
  /** The picture spins. */
  turn?: boolean;
}

const folder = join(process.cwd(), "mobile/client/resources");
const { icons } = createRequire(join(process.cwd(), "package.json"))("@iconify-json/ph/icons.json") as {
  icons: Record<string, { body: string }>;
};
const read = (name: string) => readFileSync(join(folder, name), "utf8");
const manifest = () => Object.entries(JSON.parse(read("pictures.json")) as Record<string, Picture>);
const address = (name: string) => name.replace(/\.\w+$/, ".svg");

export function pictures(): Plugin {
  return {
    name: "pictures",
    configureServer(server) {
      server.middlewares.use((request, response, next) => {
        const wanted = request.url?.slice(1);
        const found = manifest().find(([name]) => address(name) === wanted);
        if (!found) return next();
        response.setHeader("Content-Type", "image/svg+xml");
        response.end(draw(found[1]));
      });
    },
    generateBundle() {
      if (this.environment.name !== "client") return;
      for (const [name, picture] of manifest())
        if (name.startsWith("images/"))
          this.emitFile({ type: "asset", fileName: address(name), source: draw(picture) });
    },
    resolveId: (id) => (/^pictures\/(files|.+\.css)$/.test(id) ? `\0${id}` : undefined),
    load(id) {
      if (id === "\0pictures/files") {
        const files = manifest().filter(([name]) => name.startsWith("images/"));
        const contents = Object.fromEntries(files.map(([name, picture]) => [address(name), inUrl(draw(picture))]));
        return `export default ${JSON.stringify(contents)}`;
      }
      const start = /^\0pictures\/(.+)\.css$/.exec(id)?.[1];
      if (!start) return;
      this.addWatchFile(join(folder, "pictures.json"));
      return manifest()
        .filter(([name]) => name.startsWith(`.${start}`))
        .map(([name, picture]) => {
          return `${name} { background: url("${inUrl(draw(picture))}") center/contain no-repeat; }`;
        })
        .join("\n");
    },
  };
}

/** Only what an address in a style must not hold is written in another way: the first screen waits for these texts. */
const inUrl = (svg: string) =>
  `data:image/svg+xml,${svg.replace(/>\s*\n\s*</g, "><").replace(/[%#"<>\n]/g, encodeURIComponent)}`;

const color = (role: string) => {
  const found = read("tokens.css").match(new RegExp(`--c-${role}: (#\\w+)`))?.[1];
  if (!found) throw new Error(`no colour --c-${role}`);
  return found;
};
const glyph = (name: string) => {
  const icon = icons[name];
  if (!icon) throw new Error(`no icon ${name}`);
  return icon.body;
};
const placed = (body: string, scale: number) => {
  const shift = 128 * (1 - scale);
  return `<g transform="translate(${shift} ${shift}) scale(${scale})">${body}</g>`;
};

/** The picture as SVG text. */
function draw(p: Picture) {
  const [w, h] = p.size;
  if (p.file && !p.disc) return read(p.file).replace("<svg ", `<svg width="${w}" height="${h}" `);
  let ground = "";
  let box = "0 0 256 256";
  let body = p.file
    ? read(p.file).replace("<svg ", '<svg width="256" height="256" ')
    : glyph(p.tile ? `${p.icon}-duotone` : `${p.icon}`);
  if (p.disc) {
    ground = `<circle cx="128" cy="128" r="128" fill="${color(p.disc)}"/>`;
    body = placed(body, p.file ? 0.7 : 0.6);
  }
  if (p.tile) {
    ground = `<rect width="256" height="256" rx="72" fill="${color(p.tile)}" opacity=".13"/>`;
    body = placed(body, 0.64);
  }
  const mark = p.pin ?? p.drop;
  if (mark) {
    // A white mark has a rim of its icon's colour
    const stroke = mark === "card" && p.color ? color(p.color) : "#fff";
    const rim = `fill="${color(mark)}" stroke="${stroke}" stroke-width="14"`;
    ground = p.pin
      ? `<path d="M121 9a112 112 0 0 0 0 224h122a4 4 0 0 0 4-4V121A112 112 0 0 0 121 9Z" ${rim}/>`
      : `<path d="M128 308C62 236 16 190 16 124a112 112 0 0 1 224 0c0 66-46 112-112 184Z" ${rim}/>`;
    body = `<g transform="translate(${p.pin ? "-5 -7" : "0 -6"})">${placed(body, 0.58)}</g>`;
    if (p.drop) box = "0 0 256 320";
  }
  if (p.turn)
    body +=
      '<animateTransform attributeName="transform" type="rotate" from="0 128 128" to="360 128 128" dur="0.9s" repeatCount="indefinite"/>';
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${w}" height="${h}" viewBox="${box}" color="${color(p.tile ?? p.color ?? "brand")}">${ground}<g>${body}</g></svg>`;
}
