import { NewsCardWidthArticle } from "./model/NewsCardWidthArticle";
import { flag, listOf, method, service, text } from "./wire";

/** News; times are "yyyy-MM-dd HH:mm:ss". */
export const AllNewsRemoteService = service("AllNewsRemoteService", "allnews", "0AA441455CED956899089F23BDB69D27", {
  /** Time of the first card held, true, first and second half of the city's region code. */
  getNewsCards: method([text, flag, text, text], listOf(NewsCardWidthArticle)),
  /** Time, true for older cards or false for newer ones, region code of the city, service key. */
  getServiceNewsCards: method([text, flag, text, text], listOf(NewsCardWidthArticle)),
});
