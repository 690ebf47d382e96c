/** One screen's address: an area of the app and one of its views. Two places are the same only as objects. */
export abstract class SimplePlace<View extends string = string> {
  abstract readonly area: Area<View>;
  readonly view: View;

  constructor(view: View) {
    this.view = view;
  }

  /** Compares places by value: equal for all places of one view. */
  toString() {
    return `${this.area.key}:${this.view}`;
  }

  /** Orders screens for the page transitions: a higher one lies further in. */
  hashCode() {
    return this.area.order(this.area.views.indexOf(this.view), this.view);
  }
}

/** What the places of one area have in common. */
export interface Area<View extends string> {
  /** The place class's name in the page address and in the statistics. */
  readonly name: string;
  /** The place class's full name. */
  readonly key: string;
  /** Where the area's screens lie. */
  readonly folder: string;
  readonly views: readonly View[];
  /** The order of the screens for the page transitions. */
  order(ordinal: number, view: View): number;
}

/** A place class for one area; its views are the names of the screens that they open. */
export function placeOf<const View extends string>(
  folder: string,
  name: string,
  views: readonly View[],
  order: Area<View>["order"],
) {
  const area: Area<View> = { name, key: `com.ketrel.mobile.client.${folder}.${name}`, folder, views, order };
  return class extends SimplePlace<View> {
    static readonly area = area;
    readonly area = area;
  };
}
