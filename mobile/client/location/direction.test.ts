import { expect, test } from "vitest";
import { directionText } from "./direction";

test.each([
  [0, "由南向北"],
  [45, "由南向北"],
  [45.5, "由西向东"],
  [135, "由西向东"],
  [225, "由北向南"],
  [315, "由东向西"],
  [316, "由南向北"],
  [undefined, ""],
])("who drives at %s° comes %s", (heading, text) => expect(directionText(heading)).toBe(text));
