import { integer, listOf, record, text } from "../wire";
import { Article } from "./Article";

/** A news card with its articles. */
export class NewsCardWidthArticle extends record("com.ketrel.mobile.shared.model.NewsCardWidthArticle/2073426093", {
  articles: listOf(() => Article),
  id: integer,
  newsType: integer,
  spestring: text,
  /** "yyyy-MM-dd HH:mm:ss". */
  time: text,
}) {}
