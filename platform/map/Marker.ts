import { Overlay } from "./Overlay";
import type { Point } from "./Point";

export interface Icon {
  /** The picture's address. */
  url: string;
  size: readonly [width: number, height: number];
  /** The pixel that lies on the point; the middle unless given. */
  anchor?: readonly [x: number, y: number];
}

/** A picture on the map that can be tapped. */
export class Marker extends Overlay {
  private icon: Icon;

  /** The title is for those who can't see the picture. */
  constructor(point: Point, icon: Icon, title: string, zIndex = 0) {
    const button = document.createElement("button");
    button.type = "button";
    button.ariaLabel = title;
    super(point, button, { zIndex });
    this.icon = icon;
    this.setIcon(icon);
  }

  getIcon() {
    return this.icon;
  }

  setIcon(icon: Icon) {
    const [width, height] = icon.size;
    this.icon = icon;
    this.setAnchor(icon.anchor ?? [width / 2, height / 2]);
    this.element.style.width = `${width}px`;
    this.element.style.height = `${height}px`;
    this.element.style.background = `url("${icon.url}") center / contain no-repeat`;
  }

  onClick(handler: () => void) {
    this.element.addEventListener("click", handler);
  }
}
