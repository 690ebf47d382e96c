import { constants } from "../_enum/constants";

/** Reminders that a user can switch on and off. */
export const PushType = constants(
  {
    驾驶证到期审验: { code: "JSZ_DQSY_QEJJ" },
    驾驶证换证: { code: "JSZ_HZTX_QEJJ" },
    驾驶员违法: { code: "JSY_WFTX_QEJJ" },
    驾驶员违法缴款: { code: "JSY_WFJK_QEJJ" },
    驾驶证审验: { code: "JSZ_SYTX_QEJJ" },
    驾驶证满分: { code: "JSZ_MFTX_QEJJ" },
    电子警察: { code: "DZY_WFTX_QEJJ" },
    机动车报废: { code: "JDC_BFTX_QEJJ" },
    机动车检验有效期到期: { code: "JDC_JYTX_QEJJ" },
    车辆收藏成功: { code: "JDC_SCCG_QEJJ" },
    车辆信息_无违法: { code: "JDC_SCCLW_QEJJ" },
    车辆信息_有违法: { code: "JDC_SCCLY_QEJJ" },
    有违法车辆信息: { code: "JDC_SCCG1_QEJJ" },
    无违法车辆信息: { code: "JDC_SCCG2_QEJJ" },
    注册成功: { code: "USER_ZCCG_QEJJ" },
    实名认证成功: { code: "USER_SMRZ_QEJJ" },
    驾驶证清分: { code: "JSZ_QFTX_QEJJ" },
    车险到期: { code: "JDC_CXDQTX_QEJJ" },
  },
  (types) => ({
    /** `ownTypes` are those of the current user, who may know some that this table doesn't. */
    getLabelByCode(code: string | null, ownTypes: { code: string | null; name: string | null }[]) {
      const type = types.find((type) => type.code === code);
      if (type?.name === "注册成功") return "";
      if (type) return type.name.replace(/_.*/, "");
      return ownTypes.find((type) => type.code === code)?.name ?? "其他";
    },
  }),
);
