import { constants } from "../_enum/constants";

/** Plate types to be read beside a car: most people know theirs by its colour. Forms offer those of `_enum/Hpzl`. */
export const Hpzl = constants(
  {
    小型汽车: { code: "02", label: "小型汽车", color: "蓝牌" },
    大型汽车: { code: "01", label: "大型汽车", color: "黄牌" },
    轻便摩托车: { code: "08", label: "轻便摩托车", color: "蓝牌" },
    两轮或三轮摩托车: { code: "07", label: "两、三轮摩托车", color: "黄牌" },
    农用运输车: { code: "13", label: "农用运输车", color: "黄牌" },
    外籍汽车: { code: "06", label: "外籍汽车", color: "黑牌" },
    领馆汽车: { code: "04", label: "领馆汽车", color: "黑牌" },
    使馆汽车: { code: "03", label: "使馆汽车", color: "黑牌" },
    使馆摩托车: { code: "09", label: "使馆摩托车", color: "黑牌" },
    领馆摩托车: { code: "10", label: "领馆摩托车", color: "黑牌" },
    境外摩托车: { code: "11", label: "境外摩托车", color: "黑牌" },
    外籍摩托车: { code: "12", label: "外籍摩托车", color: "黑牌" },
    港澳入出境车: { code: "05", label: "港澳入出境车", color: "黑牌" },
    拖拉机: { code: "14", label: "拖拉机", color: "" },
    挂车: { code: "15", label: "挂车", color: "黄牌" },
    教练汽车: { code: "16", label: "教练汽车", color: "" },
    警用汽车: { code: "23", label: "警用汽车", color: "白牌" },
  },
  (types) => {
    const find = (code: string | null) => types.find((type) => type.code === code);
    const getTypeByCode = (code: string | null) => find(code)?.label ?? code ?? "";
    return {
      /** "小型汽车" */
      getTypeByCode,
      /** "小型汽车(蓝牌)" */
      getLabelByCode: (code: string | null) =>
        getTypeByCode(code) + ((find(code)?.color && `(${find(code)?.color})`) || ""),
    };
  },
);
