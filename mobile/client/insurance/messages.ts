// How the messages of a conversation stand to each other.
import { ChatType } from "../../shared/_enum/ChatType";
import { IsValid } from "../../shared/_enum/IsValid";
import { InsureChat } from "../../shared/model/insurance/InsureChat";
import { compareTimes, readTime, toDate } from "../core/util/serverTimes";

export const isWithdrawn = ({ isValid }: InsureChat) => isValid === IsValid.无效;

/** A photo that this phone has sent and no longer holds. */
export const hasMadeRoom = ({ id, chattype, mediaInfo }: InsureChat) =>
  id === null && chattype === ChatType.图片 && !mediaInfo;

/**
 * The server's messages have their id; the user's own are known by the moment in which he wrote them. Earlier versions kept
 * only the second.
 */
export const keyOf = ({ id, lastModified, createtime, chattype, contents }: InsureChat) =>
  id ?? `own ${lastModified ? Number(lastModified) : [createtime, chattype, contents]}`;

/** The phone doesn't keep an answer's parts, so what they say becomes the message's own. */
function withOwnFields(message: InsureChat) {
  const { chattype, insurePriceReq: enquiry, insurePriceResp: quote } = message;
  if (chattype === ChatType.车险报价 && quote) {
    const { items, mark, totalMoney, carNo } = quote;
    return InsureChat.of({ ...message, items, mark, totalMoney, carNo });
  }
  if (chattype === ChatType.车险询价 && enquiry) {
    const { carNo, carOwner, carOwnersex } = enquiry;
    return InsureChat.of({ ...message, carNo, carOwner, carOwnersex });
  }
  return message;
}

/** The oldest first. What has no time stays behind what it stands behind. */
function inTime(messages: readonly InsureChat[]) {
  let time: string | null = null;
  const timed = messages.map((message) => {
    time = readTime(message.updateTime) ?? time;
    return { message, time };
  });
  return timed.sort((one, other) => compareTimes(one.time, other.time)).map(({ message }) => message);
}

/**
 * What the phone holds after an answer of the server. The whole conversation takes the place of what was there. Otherwise
 * only the manager's messages count, for the phone knows what the user has sent. Old ones that have changed stay in their
 * places, and new ones stand last: by their times they could come before their questions, which have the phone's.
 */
export function join(held: readonly InsureChat[], answer: readonly InsureChat[], userId: number, isWhole: boolean) {
  if (isWhole) return answer.length ? inTime(answer.map(withOwnFields)) : [...held];
  const managers = answer.filter(({ toUid }) => toUid === userId);
  const coming = new Map(inTime(managers).map((message) => [keyOf(message), withOwnFields(message)]));
  const kept = held.flatMap((message) => {
    const changed = coming.get(keyOf(message));
    if (!changed) return message;
    coming.delete(keyOf(message));
    return isWithdrawn(changed) ? [] : changed;
  });
  return [...kept, ...[...coming.values()].filter((message) => !isWithdrawn(message))];
}

/**
 * Those texts that the server has all the same: since the manager last wrote, it knows more of the same than have arrived as
 * far as the phone knows. A phone that holds nothing yet can't tell.
 */
export function findArrived(
  unsent: readonly InsureChat[],
  held: readonly InsureChat[],
  answer: readonly InsureChat[],
  userId: number,
) {
  if (!held.length) return [];
  const isOwnText = ({ toUid, chattype }: InsureChat) => toUid !== userId && chattype === ChatType.文字;
  const last = newestTime(held, userId);
  const texts = answer.filter((message) => isOwnText(message) && compareTimes(message.updateTime, last) > 0);
  /** Takes one that says the same out of the texts, and answers whether there was one. */
  const take = ({ contents }: InsureChat) => {
    const at = texts.findIndex((text) => text.contents === contents);
    if (at < 0) return false;
    texts.splice(at, 1);
    return true;
  };
  const known = held.slice(held.findLastIndex(({ toUid }) => toUid === userId) + 1);
  for (const message of known.filter(isOwnText)) take(message);
  return unsent.filter((message) => isOwnText(message) && take(message));
}

/** Whether an answer of the server brings the quote for an enquiry. The whole conversation may hold earlier ones, too. */
export const isQuoted = (enquiry: InsureChat, answer: readonly InsureChat[], isWhole: boolean) =>
  enquiry.chattype === ChatType.车险询价 &&
  answer.some(
    ({ chattype, insurePriceResp, updateTime }) =>
      chattype === ChatType.车险报价 &&
      insurePriceResp?.carNo === enquiry.carNo &&
      (!isWhole || compareTimes(updateTime, enquiry.createtime) > 0),
  );

/** The time of the manager's newest message, as the server wrote it. */
export function newestTime(messages: readonly InsureChat[], userId: number) {
  const managers = messages.filter(({ toUid, updateTime }) => toUid === userId && readTime(updateTime));
  const times = managers.map(({ updateTime }) => updateTime);
  return times.sort(compareTimes).at(-1) ?? null;
}

/** Those that show their time: the first, and whatever comes a minute or more after the last that does. */
export function findTimed(messages: readonly InsureChat[]): ReadonlySet<InsureChat> {
  let last: Date | undefined;
  const isTimed = ({ updateTime }: InsureChat) => {
    const time = toDate(updateTime);
    if (!time || (last && Number(time) - Number(last) < 60_000)) return false;
    last = time;
    return true;
  };
  return new Set(messages.filter(isTimed));
}
