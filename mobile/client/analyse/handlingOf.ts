import type { WfxwDetailInfo } from "../../shared/model/WfxwDetailInfo";

/** How a violation is handled: a high fine or all of a licence's points need an officer. */
export const handlingOf = ({ fkje, wfjfs }: Pick<WfxwDetailInfo, "fkje" | "wfjfs">) =>
  Number(fkje) > 200 || Number(wfjfs) >= 12
    ? {
        procedure: "一般处理程序",
        steps: ["携带身份证、驾驶证、行驶证原件及复印件到违法所在地处理中心办理。"],
      }
    : {
        procedure: "简易处理程序",
        steps: [
          "·携带身份证、驾驶证、行驶证及银行卡到自助终端机办理。",
          "·银行卡无需开通网上支付，也可通过本手机app办理。",
        ],
      };
