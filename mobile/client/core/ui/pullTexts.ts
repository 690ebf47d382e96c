import type { Pull } from "../../../../platform/kit/onPull";
import * as DateUtil from "../util/DateUtil";

/** For a pull that brings a list up to date: it also says from when the list is. */
export const updateText =
  (getTime: () => Date): Pull["text"] =>
  (state) => {
    const time = getTime();
    if (state === "near") return ["下拉更新", `更新时间：${DateUtil.format("yyyy-MM-dd HH:mm", time)}`];
    return state === "far"
      ? ["松开加载", `更新时间：${DateUtil.formatMonthDayTime(time)}`]
      : ["加载新数据中", DateUtil.formatMonthDayTime(time)];
  };

/** For a pull that brings further rows, with the direction of the finger. */
export const moreText =
  (direction: "上拉" | "下拉"): Pull["text"] =>
  (state) => [{ near: `${direction}加载更多`, far: "松开加载", loading: "加载中…" }[state]];
