/*
 * Holds the codes and pictures of road events and finds an entry by its code. Codes are neither
 * consecutive nor in table order: 施工 has code 0 but stands second, so a position in `values` can't
 * replace `getByCode`. Null or a code without an entry, such as 1, gives undefined.
 */
import { constants } from "./constants";

/**
 * Type of one entry, taken from `values` so that it follows the table.
 */
export type UploadType = (typeof UploadType.values)[number];

/** Road events that users report, with their pictures on the report panel and in lists: own reports and others'. */
export const UploadType = constants(
  {
    拥堵: {
      code: 3,
      button: "images/2.0/lsh/yongdu01.png",
      pressed: "images/2.0/lsh/yongdu02.png",
      own: "images/2.0/lsh/yongduB.png",
      other: "images/2.0/lsh/yongduA.png",
    },
    施工: {
      code: 0,
      button: "images/2.0/lsh/shigong01.png",
      pressed: "images/2.0/lsh/shigong02.png",
      own: "images/2.0/lsh/shigongB.png",
      other: "images/2.0/lsh/shigongA.png",
    },
    违停: {
      code: 4,
      button: "images/2.0/lsh/weiting01.png",
      pressed: "images/2.0/lsh/weiting02.png",
      own: "images/2.0/lsh/weitingB.png",
      other: "images/2.0/lsh/weitingA.png",
    },
    事故: {
      code: 2,
      button: "images/2.0/lsh/shigu01.png",
      pressed: "images/2.0/lsh/shigu02.png",
      own: "images/2.0/lsh/shiguC.png",
      other: "images/2.0/lsh/shiguA.png",
    },
    语音: {
      code: 7,
      button: "images/xclk/yuyin.png",
      pressed: "images/xclk/yuyin.png",
      own: "images/2.0/lsh/yuyinB.png",
      other: "images/2.0/lsh/yuyinB.png",
    },
  },
  (types) => ({ getByCode: (code: number | null) => types.find((type) => type.code === code) }),
);
