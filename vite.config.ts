import { defineConfig } from "vitest/config";
import { pictures } from "./mobile/client/resources/drawPictures";

export default defineConfig({
  plugins: [pictures()],
  build: { outDir: "dist/client" },
  test: { include: ["{mobile,sdk,platform,server,html}/**/*.test.ts"] },
});
