import { NewsType } from "../../../mobile/shared/_enum/NewsType";
import { Article } from "../../../mobile/shared/model/Article";
import type { NewServiceInfoRequest } from "../../../mobile/shared/model/NewServiceInfoRequest";
import { NewsCardWidthArticle } from "../../../mobile/shared/model/NewsCardWidthArticle";
import { desk } from "../../area";
import { past, todayAt, toTimeText } from "../../cityTime";
import { since } from "../../messages";
import { keep, nextId, type World } from "../../World";
import { periodOf, roundOf } from "../xxgz/works";
import content from "./news.json";
import { pictureOf } from "./newsPictures";

/** A news card of one service. */
export interface News {
  service: string;
  card: NewsCardWidthArticle;
}

/** A card as it lies in news.json: a text, a picture, or articles. */
interface Line {
  service: string;
  /** What stands on the home page for a text or a picture. */
  title?: string;
  text?: string;
  picture?: string;
  /** Says what its article offers. */
  marker?: string;
  articles?: { title: string; picture: string; digest: string; content: string[] }[];
}

/** Pictures are named by their subject. */
export const fillPictures = (text: string) =>
  text.replace(/(<img src=')([\w-]+)/g, (_, tag, subject) => tag + pictureOf(subject));

function createCard(cardid: number, time: string, line: Line): News {
  const { service, title, text, picture, marker, articles } = line;
  const ofCity = service === "jgxw_close";
  const list = articles?.map(({ title, digest, picture, content }) => ({
    title,
    digest,
    pictureurl: pictureOf(picture),
    // The article of a service shows its title and picture by itself
    content: fillPictures(
      ofCity
        ? `<h1>${title}</h1><small>${time.slice(0, 16)}</small>${content.join("")}`
        : content.filter((part) => !part.includes(`src='${picture}'`)).join(""),
    ),
  })) ?? [{ title: title ?? "", content: text ?? null, pictureurl: picture ? pictureOf(picture) : null }];
  return {
    service,
    card: NewsCardWidthArticle.of({
      id: cardid,
      newsType: articles ? NewsType.图文 : picture ? NewsType.纯图片 : NewsType.纯文本,
      time,
      spestring: marker ?? null,
      articles: list.map((article) => Article.of({ cardid, ...article })),
    }),
  };
}

/** The days of road works are named by their title. */
const fillDays = (world: World, line: Line): Line =>
  JSON.parse(JSON.stringify(line).replace(/\{work:(.+?)\}/g, (_, title) => periodOf(world, title)));

/** The newest of each service first. */
const newsOf = keep<News[]>("news", (world) =>
  content.cards.map(({ day, time, ...line }, index) =>
    createCard(index + 1, day ? past(-day, time) : todayAt(time), fillDays(world, line)),
  ),
);

const ofWorks = content.cards.filter((line) => JSON.stringify(line).includes("{work:"));

/** When road works happen again, there are new articles about them, each at its time. */
function tellOfWorks(world: World) {
  const { round, age } = roundOf(world);
  const news = newsOf(world);
  for (const { day, time, ...line } of round ? ofWorks : []) {
    const toldAt = past(age - day, time);
    const own = news.filter(({ service }) => service === line.service);
    if (toldAt > toTimeText() || own.some(({ card }) => card.time === toldAt)) continue;
    const next = own.find(({ card }) => String(card.time) < toldAt);
    news.splice(next ? news.indexOf(next) : news.length, 0, createCard(nextId(world), toldAt, fillDays(world, line)));
  }
}

/** The news of a service that the phone doesn't hold yet. */
export function newCards(world: World, service: string, { lastNewsTime, lastServiceTime }: NewServiceInfoRequest) {
  const time = since(service === "jgxw_close" ? lastNewsTime : lastServiceTime);
  return cardsOf(world, service).filter((card) => String(card.time) > time);
}

export function cardsOf(world: World, service: string) {
  tellOfWorks(world);
  return newsOf(world)
    .filter((item) => item.service === service)
    .map(({ card }) => card);
}

export default desk({
  news: {
    jgxw_close({ world }) {
      for (const line of content.fresh) newsOf(world).unshift(createCard(nextId(world), toTimeText(), line));
    },
  },
});
