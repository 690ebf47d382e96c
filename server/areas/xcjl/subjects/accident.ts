import type { Subject } from "../../../device/subjects";
import { accidentViews, drawAccident } from "../../../scenes/accident";

/** From the next side at each photo, as the traffic police need it. */
const subject: Subject = {
  name: "Accident",
  screens: ["SetupSczpMainView"],
  draw: ({ size, count, plate }) => drawAccident({ size, plate, view: accidentViews[count % 3] ?? "front" }),
};

export default subject;
