/** A line in the pixels of the canvas. */
export interface PaintedLine {
  /** x and y by turns. */
  points: Float64Array;
  color: string;
  weight: number;
  opacity: number;
  cap: CanvasLineCap;
}

export function paintLines(context: OffscreenCanvasRenderingContext2D, lines: PaintedLine[]) {
  context.lineJoin = "round";
  for (const { points, color, weight, opacity, cap } of lines) {
    context.strokeStyle = color;
    context.lineWidth = weight;
    context.lineCap = cap;
    context.globalAlpha = opacity;
    context.beginPath();
    for (let i = 0; i < points.length; i += 2) context.lineTo(Number(points[i]), Number(points[i + 1]));
    context.stroke();
  }
}
