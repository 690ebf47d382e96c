import type { Subject } from "../../../device/subjects";
import { drawPaper } from "../../../scenes/papers";

const subject: Subject = {
  name: "Vehicle's papers",
  screens: ["SetupInsuranceChatView"],
  draw: ({ size }) => drawPaper({ size, kind: "vehicle" }),
};

export default subject;
