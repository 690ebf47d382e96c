import { drawStreet, type Street } from "./street";

/** In seconds. */
const LENGTH = 10.2;
const PAUSE = 80; // milliseconds between two pictures

export interface Drive extends Street {
  /** In km/h; the others are a little faster. */
  speed: number;
  /** What stands above the picture after so many whole seconds. */
  titleAt(second: number): string;
}

/** Films a drive through the city, in a browser; that takes as long as the film. Answers an MP4. */
export async function filmStreet({ speed, titleAt, ...street }: Drive) {
  const size = [640, 360] as const;
  const canvas = document.createElement("canvas");
  [canvas.width, canvas.height] = size;
  const brush = canvas.getContext("2d");
  const paint = async (seconds: number) => {
    const driven = { camera: (speed / 3.6) * seconds, cars: (speed / 3.6 + 1.5) * seconds };
    const title = titleAt(Math.floor(seconds));
    const picture = new Image();
    picture.src = `data:image/svg+xml,${encodeURIComponent(drawStreet({ ...street, size, driven, title }))}`;
    await picture.decode();
    brush?.drawImage(picture, 0, 0);
  };

  await paint(0);
  const recorder = new MediaRecorder(canvas.captureStream(), {
    mimeType: "video/mp4;codecs=avc1.42E01E",
    videoBitsPerSecond: 60_000,
  });
  const parts: Blob[] = [];
  recorder.ondataavailable = ({ data }) => parts.push(data);
  const end = new Promise((resolve) => {
    recorder.onstop = resolve;
  });
  recorder.start();
  const start = performance.now();
  for (let seconds = 0; seconds < LENGTH; seconds = (performance.now() - start) / 1000) {
    await paint(seconds);
    await new Promise((resolve) => setTimeout(resolve, PAUSE));
  }
  recorder.stop();
  await end;
  return new Blob([withLength(await new Blob(parts).arrayBuffer())], { type: "video/mp4" });
}

/** The recorder counts the length of the track in milliseconds, not in the track's own units: some players would end there. */
function withLength(film: ArrayBuffer) {
  const text = new TextDecoder("latin1").decode(film);
  const view = new DataView(film);
  // In both headers the length follows the number of units in a second
  const [whole = 0, track = 0] = ["mvhd", "mdhd"].map((header) => text.indexOf(header) + 24);
  const seconds = Number(view.getBigUint64(whole + 4)) / view.getUint32(whole);
  view.setBigUint64(track + 4, BigInt(Math.round(seconds * view.getUint32(track))));
  return film;
}
