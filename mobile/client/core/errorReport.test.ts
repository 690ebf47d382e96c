import { expect, test } from "vitest";
import { errorStackText } from "./errorReport";

const failed = (name: string, message: string, stack: string, cause?: unknown) =>
  Object.assign(new Error(message, { cause }), { name, stack });

test("an error is told with its causes and their calls, in the form of every browser", () => {
  const cause = failed("TypeError", "x is null", "draw@http://a/b.js:1:2\n");
  const error = failed("Error", "", "Error\n    at update (http://a/b.js:3:4)\n    at http://a/b.js:5:6", cause);
  expect(errorStackText(error)).toBe(
    "Uncaught exception: Error\n    at update (http://a/b.js:3:4)\n    at http://a/b.js:5:6\n" +
      "Caused by: TypeError: x is null\n    at draw@http://a/b.js:1:2\n",
  );
  expect(errorStackText("no error at all")).toBe("Uncaught exception: no error at all\n");
});
