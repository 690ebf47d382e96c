import type { SimplePlace } from "../../../../../sdk/SimplePlace";
import type { UPushMessage } from "../../../../shared/model/UPushMessage";
import type { PhoneView } from "../PhoneView";
import type { TimeLineItem } from "./timeLine";

/** A way from the page to a screen of the service. */
export interface Shortcut {
  /** A number at its end isn't shown: it only tells two of the same name apart. */
  name: string;
  /** Without it the shortcut stands there, but leads nowhere: the user lacks something for it. */
  place?: string;
  /** Category and label are those of the statistics. */
  category?: string;
  label?: string;
}

/** All that a service's page may set. Only its service must be; whatever is left out is as on most pages. */
export interface ServicePage {
  /** The key of the service. */
  service: string;
  /** In the statistics, and in the header where the city has no name for the service. */
  name?: string;

  // What stands on the time line, besides the user's questions and the replies to them

  /** Whether the service's news do. True when left out. */
  showsNews?: boolean;
  /** Whether the server is asked for news from before those that the phone holds. */
  hasOlderNews?: boolean;
  /** Whether the messages pushed to the user do. True when left out. */
  showsNotices?: boolean;
  /** Whether he has read these messages by coming here. When left out: if they stand there. */
  readsNotices?: boolean;
  /** Makes items of these messages, in place of a card for each. */
  drawNotices?(messages: readonly UPushMessage[]): readonly TimeLineItem[];
  /** What the service itself keeps on the phone. */
  loadOwnItems?(): readonly TimeLineItem[];
  /** Finds the items that show their time, in place of `findTimed`. */
  findTimed?(items: readonly TimeLineItem[]): ReadonlySet<TimeLineItem>;
  /** Stands above all items. */
  above?(screen: PhoneView): unknown;
  /** Stands there as long as there are no items, in place of the welcome. */
  empty?(): unknown;

  // How it comes there

  /** Has the phone store what is new, in place of `fetchNewItems`. */
  fetch?(end: () => void): void;
  /** Whether the page fetches as it opens even when the home page has just done so. */
  fetchesAgain?(): boolean;
  /** Whether the way back from another screen leads to the items as they were left, not to the newest. True when left out. */
  keepsItems?(): boolean;

  // The bar below it

  /** In place of the service's own in `ServiceConButton`. */
  shortcuts?: readonly Shortcut[];
  /** Whether something new waits behind a shortcut. */
  hasNew?(shortcut: string): boolean;
  /** Leaves what the screen behind a shortcut needs to know. */
  prepare?(shortcut: string): void;
  /** Opens that screen, in place of a question to log in again where the login has ended. */
  open?(place: SimplePlace): void;
  /** Looks at a question before it is sent, and goes on if it may be. */
  check?(question: string, goOn: () => void): void;

  // What the user hears

  /** When he sends nothing. */
  blankText?: string;
  /** When he asks or pulls without a network. */
  offlineText?: string;
  /** Takes the failure of a call and says whether it was an expired login, in place of `leaveIfNotLoggedIn`. */
  endLogin?(failure: unknown): boolean;
}
