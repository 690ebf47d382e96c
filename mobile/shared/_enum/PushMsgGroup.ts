import { constants } from "./constants";

/** Groups of pushed messages by the key of their service. */
export const PushMsgGroup = constants(
  {
    clwz: { group: 2 },
    jszxx: { group: 4 },
    etc: { group: 9 },
    xcjl: { group: 3 },
    clbx: { group: 8 },
    hljs: { group: 12 },
    xxgz: { group: 13 },
    ycdz: { group: 10 },
  },
  (groups) => ({ getByName: (name: string) => groups.find((group) => group.name === name) }),
);
