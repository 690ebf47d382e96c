/*
 * Answers a photo's id with its stored file or, if it has none, with a drawing of the car from the
 * side that belongs to the photo's place in the report.
 */
import { downloads } from "../../area";
import { findFile } from "../../files";
import { paints } from "../../scenes/car";
import { drawParkedCar, parkedViews } from "../../scenes/parkedCar";
import { chances, pick } from "../../scenes/svg";
import { findByPhoto } from "./reports";

export default downloads({
  "ssp/getrecordimage": ({ world }, query) => {
    const id = Number(query.get("src"));
    const report = findByPhoto(world, id);
    // An unknown id gives -1, which finds neither a file nor a view, so the answer stays empty.
    const place = report?.photos.findIndex((photo) => photo.id === id) ?? -1;
    const { file } = report?.photos[place] ?? {};
    if (file) return findFile(world, file);
    const view = parkedViews[place];
    if (!report || !view) return;
    const { plate, time } = report;
    // Starts from the report's id, not the photo's, so that its pictures agree on the colour.
    const color = pick(paints, chances(report.id)());
    return { type: "image/svg+xml", content: drawParkedCar({ view, plate, time, color }) };
  },
});
