// Where a photo lies under the square that is cut out of it. All is counted from the square's upper left corner: that stands
// in the middle of the screen, however the phone is turned.

/** The square's side, on the screen and in the picture that is sent. */
export const side = 160;

interface Size {
  width: number;
  height: number;
}

interface Position {
  x: number;
  y: number;
  /** How large a pixel of the photo is. */
  scale: number;
}

/** So small that the photo just covers the square. */
const leastScale = ({ width, height }: Size) => Math.max(side / width, side / height);

/** In the middle: whole where it is larger than the screen, at its own size where it is smaller. */
export function center(photo: Size, screen: Size): Position {
  const wholeScale = Math.min(1, screen.width / photo.width, screen.height / photo.height);
  const scale = Math.max(wholeScale, leastScale(photo));
  return { x: (side - photo.width * scale) / 2, y: (side - photo.height * scale) / 2, scale };
}

/** Pushes the photo, at most until its edge meets the square's. */
export function move({ width, height }: Size, { x, y, scale }: Position, dx: number, dy: number): Position {
  const between = (start: number, length: number) => Math.min(0, Math.max(side - length * scale, start));
  return { x: between(x + dx, width), y: between(y + dy, height), scale };
}

/** Makes the photo larger or smaller about its own middle. */
export function zoom(photo: Size, { x, y, scale }: Position, change: number): Position {
  const next = Math.max(scale + change, leastScale(photo));
  const growth = (next - scale) / 2;
  return move(photo, { x, y, scale: next }, -photo.width * growth, -photo.height * growth);
}
