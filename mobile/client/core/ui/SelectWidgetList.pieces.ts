import { SelectWidgetList } from "./SelectWidgetList";

const tiles = [
  { icon: "btn-jtwfcx", title: "车辆违章", subtitle: "滨江东路，闯红灯", badge: 3, time: "08:42", onTap: () => turn() },
  { icon: "btn-etc", title: "ETC", subtitle: "余额不足，请及时充值", time: "昨天", onTap: () => turn() },
  { icon: "btn-jszywbl", title: "驾驶证", subtitle: "暂无新消息", onTap: () => turn() },
];
const list = new SelectWidgetList();
const turn = () => {
  tiles.push(...tiles.splice(0, 1));
  list.show(tiles);
};
list.show(tiles);

export default { "With news, without; a tap puts them in another order": () => list.element };
