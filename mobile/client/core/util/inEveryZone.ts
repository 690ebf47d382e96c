import { afterAll, beforeAll, describe, vi } from "vitest";

/** Runs tests as on phones at home and abroad. */
export function inEveryZone(tests: () => void) {
  describe.each(["UTC", "America/New_York", "Asia/Shanghai"])("with the phone in %s", (zone) => {
    beforeAll(() => {
      vi.stubEnv("TZ", zone);
    });
    afterAll(() => {
      vi.unstubAllEnvs();
    });
    tests();
  });
}
