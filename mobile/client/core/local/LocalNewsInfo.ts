import { Article } from "../../../shared/model/Article";
import { date, jsonForm, jsonRecord, number, recordsOf, text } from "../store/JsonRecordFactory";
import { cityKeyed } from "./LocalCityKey";

export class NewsCard extends jsonRecord({
  id: number,
  /** A `NewsType`. */
  newsType: number,
  spestring: text,
  /** "yyyy-MM-dd HH:mm:ss". */
  time: text,
  lastModified: date,
}) {}

const article = jsonForm(Article, {
  cardid: number,
  content: text,
  digest: text,
  pictureurl: text,
  title: text,
  lastModified: date,
});

/** The news of one service, oldest first, and the articles of all its cards. */
export class LocalNewsInfo extends jsonRecord({
  newsCards: recordsOf(NewsCard),
  articles: recordsOf(article),
  lastModified: date,
}) {
  static readonly storageKey = cityKeyed("LocalNewsInfo");
}
