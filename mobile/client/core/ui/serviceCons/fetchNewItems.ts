// What is new in one service, step by step: messages, questions, replies, news. Each step stores what has come, so
// whatever fails afterwards loses nothing.
import { RemindEnum } from "../../../../shared/_enum/RemindEnum";
import type { AdviseComment } from "../../../../shared/model/AdviseComment";
import type { NewsCardWidthArticle } from "../../../../shared/model/NewsCardWidthArticle";
import { ReadStatus } from "../../../../shared/model/ReadStatus";
import type { UadviseComment } from "../../../../shared/model/UadviseComment";
import type { UPushMessage } from "../../../../shared/model/UPushMessage";
import { LocalUserAdviseInfo } from "../../local/LocalUserAdviseInfo";
import { orgName } from "../../MobileConstants";
import {
  leaveIfNotLoggedIn,
  MyAsyncCallback,
  MyAsyncCallbackWithoutMessage,
  reportFailure,
} from "../../MyAsyncCallback";
import * as MyRPC from "../../MyRPC";
import * as MySession from "../../MySession";
import * as NewItemsEvent from "../../NewItemsEvent";
import { isAdviseReply } from "../../PushMsgUtil";
import type { AsyncCallback } from "../../rpc/RemoteServiceStub";
import { dropUnsent, loadUnsent } from "../../sendAdvice";
import * as DateUtil from "../../util/DateUtil";
import { toDate } from "../../util/serverTimes";
import { newsRegion } from "./newsRegion";

/** `end` hears when nothing more will come. `endLogin` is for an expired login, and says whether that was it. */
export function fetchNewItems(service: string, end: () => void, endLogin = leaveIfNotLoggedIn) {
  const failAloud = (failure: unknown) => {
    end();
    if (!endLogin(failure)) reportFailure(failure);
  };

  function fetchMessages() {
    const group = RemindEnum.getByService(service)?.pushGroup;
    if (group === undefined) return fetchQuestions();
    const since = toDate(MySession.findLastPushTime(service));
    const take = (messages: UPushMessage[] | null) => {
      MySession.takeMessages(messages ?? []);
      fetchQuestions();
    };
    MyRPC.getUserRemoteService().getPushMessage(-1, -1, 0, group, since, new MyAsyncCallback(take, failAloud));
  }

  const fetchQuestions = () => fetchNewQuestions(service, fetchReplies, end);

  function fetchReplies() {
    const thread = MySession.loadUserAdviseInfo(service) ?? new LocalUserAdviseInfo();
    const answered = new Set(thread.replyAdviseComments.map(({ adviseId }) => adviseId));
    // A question from another phone can come marked as answered, and its reply get lost on the way
    const isMissing = ({ adviseId, status }: UadviseComment) => status === 2 && !answered.has(adviseId);
    const questions = [...thread.getPendingSendComments(), ...thread.sendAdviseComments.filter(isMissing)];
    if (!questions.length) return fetchCards();
    const take = new MyAsyncCallback<AdviseComment[] | null>((replies) => {
      MySession.saveAdviseReplies(service, replies ?? []);
      MySession.markRepliedAdvices(service, replies ?? []);
      fetchCards();
    }, failAloud);
    MyRPC.getUserRemoteService().getComments1(questions, orgName, take);
  }

  function fetchCards() {
    const take = new MyAsyncCallback<NewsCardWidthArticle[] | null>((cards) => {
      if (cards?.length) MySession.storeNewsCards(service, cards);
      MySession.noteUpToDate(service);
      end();
    }, end);
    const since = MySession.newsSince(service);
    MyRPC.getAllNewsRemoteService().getServiceNewsCards(since, false, newsRegion(), service, take);
  }

  fetchMessages();
}

/**
 * The user's questions that the phone doesn't hold yet: from another phone, or their answer got lost. One that isn't there
 * hasn't arrived, and is looked for no more.
 */
export function fetchNewQuestions(service: string, onSuccess = () => {}, onFailure = () => {}) {
  const known = MySession.loadUserAdviseInfo(service)?.sendAdviseComments ?? [];
  const unsent = loadUnsent(service);
  // One whose answer got lost can have arrived before the newest that is known, and so can one from another phone that has its
  // reply now
  const hasReply = MySession.findMessages(service).some(
    (message) => isAdviseReply(message) && message.readStauts === ReadStatus.未读,
  );
  const since = unsent.length || hasReply ? null : DateUtil.newest(known.map(({ adviseTime }) => adviseTime));
  const take = new MyAsyncCallback<UadviseComment[] | null>((questions) => {
    const added = (questions ?? []).filter(({ adviseId }) => !known.some((question) => question.adviseId === adviseId));
    MySession.saveSentAdvices(service, added);
    for (const { adviseText } of unsent) dropUnsent(adviseText, service);
    // At once: as long as one stands in its field, he could send it again
    if (added.length) NewItemsEvent.fire(service);
    onSuccess();
  }, onFailure);
  MyRPC.getUserRemoteService().getUadviseComments(orgName, service, since, take);
}

/** Has the phone store the cards before those that it holds. Answers whether there were any; half a year is enough. */
export function fetchOlderCards(service: string, { onSuccess, onFailure }: AsyncCallback<boolean>) {
  const before =
    MySession.loadNewsInfo(service)?.newsCards[0]?.time ?? DateUtil.format("yyyy-MM-dd HH:mm:ss", new Date());
  if (DateUtil.isOlderThan180Days(before)) return onSuccess(false);
  MyRPC.getAllNewsRemoteService().getServiceNewsCards(before, true, newsRegion(), service, {
    onSuccess(cards) {
      if (cards?.length) MySession.storeNewsCards(service, cards);
      onSuccess(!!cards?.length);
    },
    onFailure,
  });
}

/** Who sees a message has read it. The notices of replies are never seen: the reply itself is. */
export function markRead(messages: readonly UPushMessage[]) {
  const unread = messages.filter(({ readStauts }) => readStauts === ReadStatus.未读);
  const notices = unread.filter((message) => !isAdviseReply(message));
  const replies = unread.filter(isAdviseReply);
  if (notices.length) MySession.markMessagesRead(notices, new MyAsyncCallbackWithoutMessage());
  if (replies.length) MySession.markMessagesRead(replies, new MyAsyncCallback(() => {}));
}
