// What the oldest browsers that the app serves don't have yet. The app and its pages import this first.

const copies = {
  toReversed(this: unknown[]) {
    return [...this].reverse();
  },
  toSorted(this: unknown[], compare?: (a: unknown, b: unknown) => number) {
    return [...this].sort(compare);
  },
  with(this: unknown[], place: number, value: unknown) {
    const copy = [...this];
    copy.splice(place, 1, value);
    return copy;
  },
};

for (const [name, value] of Object.entries(copies))
  if (!(name in Array.prototype)) Object.defineProperty(Array.prototype, name, { value });
