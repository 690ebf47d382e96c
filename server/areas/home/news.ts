import { NewsType } from "../../../mobile/shared/_enum/NewsType";
import { Article } from "../../../mobile/shared/model/Article";
import type { NewServiceInfoRequest } from "../../../mobile/shared/model/NewServiceInfoRequest";
import { NewsCardWidthArticle } from "../../../mobile/shared/model/NewsCardWidthArticle";
import { desk } from "../../area";
import { past, toTimeText } from "../../cityTime";
import { since } from "../../messages";
import { keep, nextId, type World } from "../../World";

/** A news card of one service. */
export interface News {
  service: string;
  card: NewsCardWidthArticle;
}

/** Traffic news of the city: days ago, time, title, text. */
const articles = [
  [1, "18:20", "滨江东路早高峰车道调整，请按标志行驶", "每日7:00至9:00，由东向西增加一条车道。"],
  [2, "10:05", "市民广场地下停车场开放夜间停车", "每晚20:00至次日7:30对周边居民免费开放，共260个车位。"],
  [3, "15:30", "东岭中学路段设置接送专用区", "上学、放学时段请在枫林街东侧即停即走，车辆停留不超过3分钟。"],
  [4, "09:12", "Oskeltunnel照明改造完工", "隧道内恢复双向四车道通行，限速60公里。"],
  [6, "11:40", "车辆管理所新增周六办理窗口", "每周六9:00至16:00可办理驾驶证换证和车辆登记，无需预约。"],
  [11, "08:50", "站前大道管线施工，请绕行南汀大道", "汀兰路口至棠溪路口半幅封闭，预计工期两个月。"],
  [17, "16:15", "云台大道启用绿波带", "按每小时50公里行驶，可一路绿灯通过七个路口。"],
  [25, "13:00", "电动自行车上牌点增至十二处", "各社区服务站均可办理，请携带身份证和购车发票。"],
] as const;

export const newsOf = keep<News[]>("news", () =>
  articles.map(([daysAgo, time, title, text], index) => createCard(index + 1, title, text, past(daysAgo, time))),
);

const createCard = (id: number, title: string, text: string, time: string): News => ({
  service: "jgxw_close",
  card: NewsCardWidthArticle.of({
    id,
    newsType: NewsType.图文,
    time,
    articles: [Article.of({ cardid: id, title, digest: text, content: text })],
  }),
});

/** The news of a service that the phone doesn't hold yet. */
export function newCards(world: World, service: string, { lastNewsTime, lastServiceTime }: NewServiceInfoRequest) {
  const time = since(service === "jgxw_close" ? lastNewsTime : lastServiceTime);
  return newsOf(world)
    .filter((item) => item.service === service && String(item.card.time) > time)
    .map(({ card }) => card);
}

export default desk({
  news: {
    jgxw_close({ world }) {
      const title = "会堂街明晚举办灯会，周边道路临时管制";
      newsOf(world).unshift(createCard(nextId(world), title, "18:00至22:00，会堂街禁止机动车通行。", toTimeText()));
    },
  },
});
