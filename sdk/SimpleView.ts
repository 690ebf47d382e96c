import type { SimplePlace } from "./SimplePlace";

/** What the app's frame needs of a screen, in the order of a screen's life. */
export interface SimpleView {
  /** The screen on the display, with everything around it that belongs to it. */
  readonly element: HTMLElement;
  /** Comes in the screen's place, which is then neither built nor shown. */
  readonly instead?: SimplePlace | undefined;
  /** Builds the screen. The old one has stopped, this one is not on the display yet. */
  init(): void;
  /** Draws the screen's present state. */
  update(): void;
  /** The screen stands on the display. */
  onLoad(): void;
  /** Another screen comes. */
  onStop(): void;
  /** Gives back what is left after the stop. */
  dispose(): void;
}
