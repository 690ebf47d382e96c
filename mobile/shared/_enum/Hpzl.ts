import { constants } from "./constants";

/** Plate types, in the order of forms. To name that of a car, there is `model/Hpzl`, which knows the colours. */
export const Hpzl = constants({
  大型汽车: { code: "01", label: "大型汽车" },
  小型汽车: { code: "02", label: "小型汽车" },
  轻便摩托车: { code: "08", label: "轻便摩托车" },
  两轮或三轮摩托车: { code: "07", label: "两、三轮摩托车" },
  农用运输车: { code: "13", label: "农用运输车" },
  外籍汽车: { code: "06", label: "外籍汽车" },
  领馆汽车: { code: "04", label: "领馆汽车" },
  使馆汽车: { code: "03", label: "使馆汽车" },
  使馆摩托车: { code: "09", label: "使馆摩托车" },
  领馆摩托车: { code: "10", label: "领馆摩托车" },
  境外摩托车: { code: "11", label: "境外摩托车" },
  外籍摩托车: { code: "12", label: "外籍摩托车" },
  港澳入出境车: { code: "05", label: "港澳入出境车" },
  拖拉机: { code: "14", label: "拖拉机" },
  挂车: { code: "15", label: "挂车" },
  教练汽车: { code: "16", label: "教练汽车" },
  警用汽车: { code: "23", label: "警用汽车" },
});
