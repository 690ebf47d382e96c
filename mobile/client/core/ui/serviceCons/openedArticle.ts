import { slot } from "../../MyFactoryImpl";

/** An article as its card hands it over. */
export interface OpenedArticle {
  /** Traffic news show only their text, the news of a service title, day and picture as well. */
  isTrafficNews: boolean;
  title: string | null;
  time: Date | null;
  picture: string | null;
  /** Markup. */
  content: string | null;
  /** "miravyg" marks the offer of the mirror. */
  marker: string | null;
}

/** What the page of an article shows. It stays there while the user looks at what the article leads to. */
export const openedArticle = slot<OpenedArticle>("openedArticle");

/** Left by a paid pre-order of the mirror: the way back from its offer leads to the mirror's service. */
export const paidOffer = slot<true>("paidOffer");
