import { constants } from "./constants";

/** Review states of a reported violation with the colour of their text. */
export const JBStatus = constants({
  待审核: { color: "#c9a100" },
  审核通过: { color: "#00811b" },
  不通过: { color: "#d90000" },
});
