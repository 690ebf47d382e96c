/** The list in which many services answer: an ordinary list with a text of its own. */
export class RecordArrayList<T> extends Array<T> {
  extra: string | null = null;

  /** `map`, `filter` and the like give plain arrays. */
  static override get [Symbol.species](): ArrayConstructor {
    return Array;
  }
}
