import type { PictureRequest } from "./phone";

/** Any picture that has an address, in the form and size asked for, upright as it was taken. Fails when it is none. */
export async function toJpeg(address: string, { as, width, height, quality }: PictureRequest) {
  const image = new Image();
  image.src = address;
  await image.decode();
  const scale = Math.min(1, width / image.naturalWidth, height / image.naturalHeight);
  const canvas = document.createElement("canvas");
  canvas.width = Math.max(1, Math.round(image.naturalWidth * scale));
  canvas.height = Math.max(1, Math.round(image.naturalHeight * scale));
  const pen = canvas.getContext("2d") as CanvasRenderingContext2D;
  // What the picture leaves open would become black
  pen.fillStyle = "#fff";
  pen.fillRect(0, 0, canvas.width, canvas.height);
  pen.imageSmoothingQuality = "high";
  pen.drawImage(image, 0, 0, canvas.width, canvas.height);
  const jpeg = canvas.toDataURL("image/jpeg", quality / 100);
  return as === "address" ? jpeg : jpeg.replace(/.*,/, "");
}
