import type { Subject } from "../../../device/subjects";
import { drawParkedCar, parkedViews } from "../../../scenes/parkedCar";

/** From the next side at each photo, as a report needs it. */
const subject: Subject = {
  name: "Parked car",
  screens: ["SetupPwtView"],
  draw: ({ size, count, plate, time }) => drawParkedCar({ size, plate, time, view: parkedViews[count % 3] ?? "front" }),
};

export default subject;
