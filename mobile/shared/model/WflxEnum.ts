import { constants } from "../_enum/constants";

/** Kinds of violation record. */
export const WflxEnum = constants(
  {
    已处罚的违法事实: { code: "1" },
    非现场违法事实: { code: "2" },
    正在处理中: { code: "3" },
    本系统不支持确认解档: { code: "4" },
    非现场违法事实_罚金为零: { code: "5" },
  },
  (kinds) => ({
    getLabelByCode: (code: string | null) =>
      kinds.find((kind) => kind.code === code)?.name.replace(/_.*/, "") ?? code ?? "",
  }),
);
