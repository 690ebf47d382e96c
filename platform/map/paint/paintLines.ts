/** A line in the pixels of the canvas. */
export interface PaintedLine {
  points: [x: number, y: number][];
  color: string;
  weight: number;
  opacity: number;
}

export function paintLines(context: OffscreenCanvasRenderingContext2D, lines: PaintedLine[]) {
  context.lineJoin = "round";
  for (const { points, color, weight, opacity } of lines) {
    context.strokeStyle = color;
    context.lineWidth = weight;
    context.globalAlpha = opacity;
    context.beginPath();
    for (const point of points) context.lineTo(...point);
    context.stroke();
  }
}
