import { date, integer, record, text } from "../wire";

/** A news article. */
export class Article extends record("com.ketrel.mobile.shared.model.Article/890825448", {
  /** The `NewsCardWidthArticle` it belongs to. */
  cardid: integer,
  /** Foreign markup. */
  content: text,
  digest: text,
  lastModified: date,
  pictureurl: text,
  title: text,
}) {}
