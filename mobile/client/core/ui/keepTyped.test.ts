import { expect, test, vi } from "vitest";
import { setPerson } from "../session/person";

const history = vi.hoisted(() => ({ entry: 0 }));
vi.mock("../PlaceHistory", () => history);
const { keepTyped } = await import("./keepTyped");

/** Opens a form at an entry of the history, types into it if there is a text, and leaves it. Answers what stood there. */
function visit(entry: number, text?: string) {
  history.entry = entry;
  const field: { typed: unknown } = { typed: "known" };
  let leave = () => {};
  keepTyped({ own: (release) => (leave = release) }, [field]);
  const { typed } = field;
  if (text) field.typed = text;
  // The screen that is shown next has its entry already
  history.entry = entry + 1;
  leave();
  return typed;
}

test("what was typed is there on the way back, for the same user only", () => {
  setPerson(35);
  visit(1, "8K356");
  expect(visit(1)).toBe("8K356");
  expect(visit(3)).toBe("known");
  setPerson(null);
  expect(visit(1)).toBe("known");
  setPerson(36);
  expect(visit(1, "3M914")).toBe("known");
  expect(visit(1)).toBe("3M914");
});
