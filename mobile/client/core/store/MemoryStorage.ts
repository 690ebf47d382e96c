/** Stands in for the browser's storage in tests: the items are properties, as in a browser. */
export class MemoryStorage {
  [name: string]: unknown;

  getItem(name: string) {
    return Object.hasOwn(this, name) ? this[name] : null;
  }

  setItem(name: string, text: string) {
    this[name] = text;
  }

  removeItem(name: string) {
    delete this[name];
  }
}
