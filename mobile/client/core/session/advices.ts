// What the user and the traffic police write to each other, one thread for each service. Every message and reply also
// lies in the store by itself; what is written there counts.
import type { AdviseComment } from "../../../shared/model/AdviseComment";
import type { UadviseComment } from "../../../shared/model/UadviseComment";
import * as LocalRecordStore from "../LocalRecordStore";
import { adviseReply, LocalUserAdviseInfo, sentAdvice } from "../local/LocalUserAdviseInfo";
import { orgName } from "../MobileConstants";
import { loadSingle, saveSingle } from "../store/singles";
import { getUserId } from "./user";

/** Feedback on no service in particular has a thread without a key. */
type Service = string | null;

const keyOf = (service: Service) => ({ appSource: orgName, type: service, userId: String(getUserId()) });

export function loadUserAdviseInfo(service: Service) {
  const thread = LocalRecordStore.load(LocalUserAdviseInfo, keyOf(service));
  if (!thread) return null;
  thread.sendAdviseComments = thread.sendAdviseComments
    .map((message) => loadSingle(sentAdvice, message))
    .filter((message) => message !== null);
  thread.replyAdviseComments = thread.replyAdviseComments
    .map((reply) => loadSingle(adviseReply, reply))
    .filter((reply) => reply !== null);
  return thread;
}

export function saveUserAdviseInfo(thread: LocalUserAdviseInfo, service: Service) {
  const isSaved = LocalRecordStore.save(LocalUserAdviseInfo, thread, keyOf(service));
  for (const message of thread.sendAdviseComments) saveSingle(sentAdvice, message);
  for (const reply of thread.replyAdviseComments) saveSingle(adviseReply, reply);
  return isSaved;
}

/** What the user has typed and not sent yet; undefined where the phone keeps nothing. */
export function loadDraft(service: Service) {
  const thread = LocalRecordStore.load(LocalUserAdviseInfo, keyOf(service));
  return thread ? (thread.adviseText ?? "") : undefined;
}

export function keepDraft(service: Service, adviseText: string) {
  const thread = LocalRecordStore.load(LocalUserAdviseInfo, keyOf(service)) ?? new LocalUserAdviseInfo();
  thread.adviseText = adviseText;
  thread.userid = getUserId();
  LocalRecordStore.save(LocalUserAdviseInfo, thread, keyOf(service));
}

/** What has gone out is no draft any more; what was typed since then is one. */
export function dropDraft(service: Service, sent: string | null) {
  if (loadDraft(service) === sent) keepDraft(service, "");
}

/** Seconds after which a message no longer comes into the thread. */
const maxAge = 180 * 24 * 60 * 60;

const seconds = (time: number) => Math.floor(time / 1000);

function isRecent({ adviseTime }: UadviseComment) {
  return adviseTime === null || seconds(Date.now()) - seconds(adviseTime.getTime()) < maxAge;
}

/** Takes the user's messages on a service into its thread; a newer state of a message replaces the older one. */
export function saveSentAdvices(service: string, messages: UadviseComment[]) {
  if (messages.length === 0) return;
  const thread = loadUserAdviseInfo(service) ?? new LocalUserAdviseInfo();
  const taken = messages.filter((message) => message.serviceType === service && isRecent(message));
  const ids = taken.map(({ adviseId }) => adviseId);
  const known = thread.sendAdviseComments.map(({ adviseId }) => adviseId);
  thread.sendAdviseComments = [
    ...thread.sendAdviseComments.filter(({ adviseId }) => !ids.includes(adviseId)),
    ...taken,
  ];
  // What is new here has arrived, whatever the phone has heard of it. An earlier one can have had the same words
  const arrived = taken.filter(({ adviseId }) => !known.includes(adviseId)).map(({ adviseText }) => adviseText);
  thread.localUadviseComments = thread.localUadviseComments.filter(({ adviseText }) => !arrived.includes(adviseText));
  if (arrived.includes(thread.adviseText)) thread.adviseText = null;
  saveUserAdviseInfo(thread, service);
}

/** Takes replies into the thread of a service. Only those that were new are left in the given list. */
export function saveAdviseReplies(service: string, replies: AdviseComment[]) {
  const thread = loadUserAdviseInfo(service);
  if (!thread) return;
  const known = thread.replyAdviseComments.map(({ commentId }) => commentId);
  const added = replies.filter(({ commentId }) => commentId === null || !known.includes(commentId));
  replies.splice(0, replies.length, ...added);
  if (added.length === 0) return;
  const earlier = thread.sendAdviseComments.length ? thread.replyAdviseComments : [];
  thread.replyAdviseComments = [...earlier, ...added];
  saveUserAdviseInfo(thread, service);
}

/** Gives the user's messages the state that the replies to them bring. */
export function markRepliedAdvices(service: string, replies: AdviseComment[]) {
  const messages = loadUserAdviseInfo(service)?.sendAdviseComments ?? [];
  for (const message of messages) {
    const reply = replies.find(({ adviseId }) => adviseId === message.adviseId);
    if (reply) message.status = reply.status;
  }
  saveSentAdvices(service, messages);
}
