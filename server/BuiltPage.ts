import { createHash } from "node:crypto";
import type { IncomingMessage, ServerResponse } from "node:http";
import { promisify } from "node:util";
import { brotliCompress, gzip } from "node:zlib";

const types: Record<string, string> = {
  css: "text/css; charset=utf-8",
  html: "text/html; charset=utf-8",
  js: "text/javascript; charset=utf-8",
  png: "image/png",
  svg: "image/svg+xml",
  txt: "text/plain; charset=utf-8",
};
const packers = { br: promisify(brotliCompress), gzip: promisify(gzip) };

/** A built file as the browser gets it. It stays in memory, so a new build doesn't disturb a running server. */
export class BuiltPage {
  private readonly content: string | Buffer;
  private readonly headers: Record<string, string>;
  /** Compressed at the first request. */
  private readonly packed: { [packing in keyof typeof packers]?: Promise<Buffer> } = {};

  constructor(file: string, content: string | Buffer, headers?: Record<string, string>) {
    this.content = content;
    this.headers = {
      "Content-Type": types[file.replace(/.*\./, "")] ?? "application/octet-stream",
      // The name of an asset changes with its content
      "Cache-Control": file.startsWith("assets/") ? "max-age=31536000, immutable" : "no-cache",
      ETag: `"${createHash("sha1").update(content).digest("base64url")}"`,
      Vary: "Accept-Encoding",
      ...headers,
    };
  }

  async send(request: IncomingMessage, response: ServerResponse) {
    if (request.headers["if-none-match"] === this.headers.ETag) {
      response.writeHead(304, this.headers).end();
      return;
    }
    const accepted = String(request.headers["accept-encoding"]);
    const packing = (["br", "gzip"] as const).find((name) => accepted.includes(name));
    if (!packing) {
      response.writeHead(200, this.headers).end(this.content);
      return;
    }
    this.packed[packing] ??= packers[packing](this.content);
    response.writeHead(200, { ...this.headers, "Content-Encoding": packing }).end(await this.packed[packing]);
  }
}
