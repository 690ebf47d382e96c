import type { Subject } from "../../../device/subjects";
import { drawPaper } from "../../../scenes/papers";

/** The two licences in turn, as their photos are asked for. */
const subject: Subject = {
  name: "Certificates",
  screens: ["SetupHljsTakePicView"],
  draw: ({ size, count }) => drawPaper({ size, kind: count % 2 ? "driver" : "vehicle" }),
};

export default subject;
