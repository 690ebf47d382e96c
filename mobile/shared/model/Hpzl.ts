import { Hpzl as types } from "../_enum/Hpzl";

/** The colours of the plates, each with the codes of its types. Some types have any colour. */
const colors = {
  蓝牌: ["02", "08"],
  黄牌: ["01", "07", "13", "15"],
  黑牌: ["03", "04", "05", "06", "09", "10", "11", "12"],
  白牌: ["23"],
};

/** Names a car's plate type: most people know theirs by its colour. The types themselves stand in `_enum/Hpzl`. */
export const Hpzl = {
  /** "小型汽车" */
  getTypeByCode: (code: string | null) => types.values.find((type) => type.code === code)?.label ?? code ?? "",

  /** "小型汽车(蓝牌)" */
  getLabelByCode(code: string | null) {
    const [color] = Object.entries(colors).find(([, codes]) => codes.includes(code ?? "")) ?? [];
    return Hpzl.getTypeByCode(code) + (color ? `(${color})` : "");
  },
};
