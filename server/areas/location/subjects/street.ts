import type { Subject } from "../../../device/subjects";
import { drawStreet } from "../../../scenes/street";
import { lightAt } from "../../../scenes/svg";

const subject: Subject = {
  name: "Full street",
  screens: ["SetupRoadSpeedView"],
  draw: ({ size, count, time }) => drawStreet({ size, cars: 16, light: lightAt(time), seed: 1 + count }),
};

export default subject;
