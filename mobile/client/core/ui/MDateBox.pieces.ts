import { MDateBox } from "./MDateBox";

const box = new MDateBox({ title: "车辆注册日期" });
const filled = new MDateBox({ title: "初次领证日期" });
filled.setValue(new Date("2012-02-29T12:00:00+08:00"));
const compact = new MDateBox({ title: "日期", compactMode: true });
compact.setValue(new Date());

export default {
  "No day yet": () => box.element,
  "A day": () => filled.element,
  "compactMode: always a day, in a group": () => {
    const group = document.createElement("div");
    group.className = "ui-group";
    group.append(compact.element);
    return group;
  },
};
