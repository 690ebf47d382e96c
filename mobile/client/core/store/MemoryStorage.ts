/** Stands in for the browser's storage in tests: the items are properties, as in a browser. */
export class MemoryStorage {
  [name: string]: unknown;
  /** So many characters have room. */
  #size: number;

  constructor(size = Number.POSITIVE_INFINITY) {
    this.#size = size;
  }

  getItem(name: string) {
    return Object.hasOwn(this, name) ? this[name] : null;
  }

  setItem(name: string, text: string) {
    const items = Object.entries({ ...this, [name]: text });
    if (items.reduce((sum, [key, item]) => sum + key.length + String(item).length, 0) > this.#size)
      throw new DOMException("Full", "QuotaExceededError");
    this[name] = text;
  }

  removeItem(name: string) {
    delete this[name];
  }
}
