/** Metres or pixels, depending on the line. */
export type XY = [x: number, y: number];

/** A line that knows the place and the direction at any distance from its start. */
export class MeasuredLine {
  /** How far each of its points is from the start. */
  readonly marks = [0];
  readonly length: number;
  private readonly points: XY[];

  constructor(points: XY[]) {
    this.points = points;
    let length = 0;
    for (const [i, [x, y]] of points.slice(1).entries()) {
      const [u, v] = points[i] as XY;
      length += Math.hypot(x - u, y - v);
      this.marks.push(length);
    }
    this.length = length;
  }

  at(distance: number) {
    const along = Math.min(Math.max(0, distance), this.length);
    const i = Math.max(
      0,
      this.marks.findLastIndex((mark, i) => mark <= along && i < this.marks.length - 1),
    );
    const [[ax, ay], [bx, by]] = this.points.slice(i) as [XY, XY];
    const [from, to] = this.marks.slice(i) as [number, number];
    const t = (along - from) / (to - from);
    return { x: ax + (bx - ax) * t, y: ay + (by - ay) * t, turn: Math.atan2(by - ay, bx - ax) };
  }
}
