import { constants } from "../../shared/_enum/constants";

export type EventType = (typeof EventType.values)[number];

/** Kinds of road events that the server publishes, with their marks on the map; what has none isn't shown there. */
export const EventType = constants(
  {
    施工: { code: 0, icon: "images/2.0/lsh/shigongA.png" },
    管制: { code: 1, icon: undefined },
    事故: { code: 2, icon: "images/2.0/lsh/shiguA.png" },
    拥堵: { code: 3, icon: "images/2.0/lsh/yongduA.png" },
    违停: { code: 4, icon: undefined },
    突发: { code: 6, icon: "images/xclk/tufa01.png" },
    语音: { code: 7, icon: "images/2.0/lsh/yuyinB.png" },
  },
  (types) => ({ byCode: (code: number | null) => types.find((type) => type.code === code) }),
);
