import { constants } from "./constants";

export type MiravEventType = (typeof MiravEventType.values)[number];

/** What the mirror takes snapshots of, each with its mark on the map and its picture in lists. */
export const MiravEventType = constants(
  {
    拥堵: { code: 3, mark: "images/2.0/lsh/yongduA.png", picture: "images/xcjl/jam.png" },
    违停: { code: 4, mark: "images/2.0/lsh/weitingA.png", picture: "images/xcjl/parking.png" },
    美景: { code: 8, mark: "images/2.0/lsh/mj.png", picture: "images/xcjl/scenery.png" },
  },
  (types) => ({ getByCode: (code: number | null) => types.find((type) => type.code === code) }),
);
