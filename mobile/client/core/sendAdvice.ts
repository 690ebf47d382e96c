// What the user writes to the traffic police, on a service or on none in particular (null). Until it has arrived, the phone knows
// a text by its words: who sends it again, because its answer is slow or got lost, has said it once.
import { UadviseComment } from "../../shared/model/UadviseComment";
import { LocalUserAdviseInfo } from "./local/LocalUserAdviseInfo";
import { orgName } from "./MobileConstants";
import * as MyRPC from "./MyRPC";
import * as MySession from "./MySession";
import type { AsyncCallback } from "./rpc/RemoteServiceStub";
import * as DateUtil from "./util/DateUtil";

type Service = string | null;

/** Who hears what becomes of the texts that are on their way. */
const listeners = new Map<string, AsyncCallback<number | null>>();

const keyOf = (text: string | null, service: Service) => JSON.stringify([MySession.sessionNo, service, text]);

/** Longer than this, in ms, the phone waits for no answer. */
const patience = 36_000;

/**
 * Answers with the number of the text, where the server gives it one. What fails is among the unsent, and so is what was on
 * its way when the app ended.
 */
export function sendAdvice(text: string, service: Service, callback: AsyncCallback<number | null>) {
  const { sessionNo, user } = MySession;
  const key = keyOf(text, service);
  const isUnderway = listeners.has(key);
  listeners.set(key, callback);
  if (isUnderway) return;

  const takeListener = () => {
    const listener = listeners.get(key);
    listeners.delete(key);
    return listener;
  };
  // By then somebody else can have logged in
  const isHis = () => user !== undefined && sessionNo === MySession.sessionNo;
  const succeed = (id: number | null) => {
    if (isHis()) dropUnsent(text, service);
    takeListener()?.onSuccess(id);
  };
  const giveUp = (failure?: unknown) => takeListener()?.onFailure(failure);
  const fail = (failure: unknown) => {
    if (isHis()) keepUnsent(text, service);
    giveUp(failure);
  };
  const rpc = MyRPC.getUserRemoteService();
  const send = () => {
    if (isHis()) keepUnsent(text, service, patience);
    if (service === null) rpc.advise(text, "其他", { onSuccess: () => succeed(null), onFailure: fail });
    else rpc.advise(text, "服务咨询", service, { onSuccess: (id) => succeed(Number(id)), onFailure: fail });
  };

  const { localUadviseComments = [], sendAdviseComments = [] } = user ? load(service) : {};
  const unsent = localUadviseComments.filter(({ adviseText }) => adviseText === text);
  if (!unsent.length) return send();
  const look = {
    onSuccess: (sent: UadviseComment[] | null) => {
      // He can have said the same before
      const isNew = ({ adviseId }: UadviseComment) => !sendAdviseComments.some((known) => known.adviseId === adviseId);
      findArrived(unsent, (sent ?? []).filter(isNew), ([arrived]) => {
        if (arrived) succeed(arrived.adviseId);
        else if (isHis()) send();
        else giveUp();
      });
    },
    onFailure: giveUp,
  };
  if (service === null) rpc.getUadviseComments(orgName, look);
  else rpc.getUadviseComments(orgName, service, null, look);
}

const load = (service: Service) => MySession.loadUserAdviseInfo(service) ?? new LocalUserAdviseInfo();

/** The texts that nobody is sending now. */
export const loadUnsent = (service: Service) =>
  load(service).localUadviseComments.filter(({ adviseText }) => !listeners.has(keyOf(adviseText, service)));

/** Forgets a text that has arrived, or that the user gives up. */
export const dropUnsent = (text: string | null, service: Service) => replaceUnsent(text, service);

/** With the time at which the phone gives up, at the latest. */
function keepUnsent(text: string, service: Service, ms = 0) {
  const adviseTime = new Date(Date.now() + ms);
  replaceUnsent(text, service, UadviseComment.of({ adviseId: Number(adviseTime) | 0, adviseText: text, adviseTime }));
}

function replaceUnsent(text: string | null, service: Service, ...unsent: UadviseComment[]) {
  const thread = load(service);
  const others = thread.localUadviseComments.filter(({ adviseText }) => adviseText !== text);
  if (!unsent.length && others.length === thread.localUadviseComments.length) return;
  thread.localUadviseComments = [...others, ...unsent];
  MySession.saveUserAdviseInfo(thread, service);
}

/**
 * Finds the texts of which only the answer got lost: the server took the same words in the minute before the phone gave up.
 * The phone's clock can be wrong, so the server says what time it is.
 */
export function findArrived(
  unsent: readonly UadviseComment[],
  sent: readonly UadviseComment[],
  take: (arrived: UadviseComment[]) => void,
) {
  const asked = Date.now();
  const compare = (now: string | null) => {
    // It comes in whole seconds
    const slow = now ? Number(DateUtil.parseDateTime(now)) + 1000 - asked : 0;
    const isSame = (message: UadviseComment, text: UadviseComment) => {
      const before = Number(text.adviseTime) + slow - Number(message.adviseTime);
      return message.adviseText === text.adviseText && before >= 0 && before < 60_000;
    };
    take(sent.filter((message) => unsent.some((text) => isSame(message, text))));
  };
  if (unsent.some(({ adviseText }) => sent.some((message) => message.adviseText === adviseText)))
    MyRPC.getUserRemoteService().getCurrentTime({ onSuccess: compare, onFailure: () => compare(null) });
  else take([]);
}
