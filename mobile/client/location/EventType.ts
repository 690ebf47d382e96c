import { constants } from "../../shared/_enum/constants";

export type EventType = (typeof EventType.values)[number];

/** Kinds of road events that the server publishes; not all have a mark on the map. */
export const EventType = constants(
  {
    施工: { code: 0, icon: "images/2.0/lsh/shigongA.png", isOnMap: true },
    管制: { code: 1, icon: "images/xclk/gzh.png", isOnMap: false },
    事故: { code: 2, icon: "images/2.0/lsh/shiguA.png", isOnMap: true },
    拥堵: { code: 3, icon: "images/2.0/lsh/yongduA.png", isOnMap: true },
    违停: { code: 4, icon: "images/2.0/lsh/weitingA.png", isOnMap: false },
    突发: { code: 6, icon: "images/xclk/tufa01.png", isOnMap: true },
    语音: { code: 7, icon: "images/2.0/lsh/yuyinB.png", isOnMap: true },
  },
  (types) => ({ byCode: (code: number | null) => types.find((type) => type.code === code) }),
);
