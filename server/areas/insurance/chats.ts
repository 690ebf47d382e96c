// What users and insurance managers write to each other.
import { ChatType } from "../../../mobile/shared/_enum/ChatType";
import { IsClientApply } from "../../../mobile/shared/_enum/IsClientApply";
import { IsValid } from "../../../mobile/shared/_enum/IsValid";
import { InsureChat } from "../../../mobile/shared/model/insurance/InsureChat";
import { InsurePriceReq } from "../../../mobile/shared/model/insurance/InsurePriceReq";
import { InsurePriceResp } from "../../../mobile/shared/model/insurance/InsurePriceResp";
import { whenClosed } from "../../accounts";
import { fromTimeText, toDayText, toTimeText } from "../../cityTime";
import { deleteFile } from "../../files";
import { keepOwned } from "../../owned";
import { nextId, type World } from "../../World";
import content from "./insurance.json";
import { findManager, findPerson } from "./managers";
import { quotesOf } from "./quotes";

export interface Enquiry {
  plate: string;
  owner: string;
  /** A code of `UserSex`. */
  sex: string;
  address?: string | null;
}

/** What a message says: one of these. */
interface Content {
  text?: string;
  /** The address of a file, or the name of a drawing. */
  picture?: string;
  enquiry?: Enquiry;
  /** The id of the quote. */
  quote?: string;
}

export interface Message extends Content {
  id: number;
  userId: number;
  managerId: number;
  from: "user" | "manager";
  /** "yyyy-MM-dd HH:mm:ss". No two messages of a conversation share a second, for phones ask for what is newer than one. */
  time: string;
  /** When it was withdrawn. */
  withdrawn?: string;
  /** The user's phone has not asked for it yet. */
  isNew?: boolean;
}

interface Line {
  user: string;
  manager: string;
  day: number;
  time: string;
  from: string;
  text?: string;
  picture?: string;
  enquiry?: Enquiry;
  quote?: number;
  withdrawn?: boolean;
  unread?: boolean;
}

function firstMessages(world: World): Message[] {
  const lines = (content.chats as Line[]).map(
    ({ user, manager, day, time, from, quote, withdrawn, unread, ...said }) => ({
      ...said,
      ...(quote && { quote: String(quote) }),
      ...(withdrawn && { withdrawn: `${toDayText(day)} ${time}` }),
      ...(unread && { isNew: true }),
      userId: findPerson(world, user)?.userId ?? 0,
      managerId: findManager(world, manager)?.id ?? 0,
      from: from as Message["from"],
      time: `${toDayText(day)} ${time}`,
    }),
  );
  const told = new Set(lines.map(({ quote }) => quote));
  const others = quotesOf(world)
    .filter(({ id }) => !told.has(String(id)))
    .map(({ id, userId, insureUid, createTime }) => ({
      quote: String(id),
      userId,
      managerId: insureUid,
      from: "manager" as const,
      time: String(createTime),
    }));
  return [...lines, ...others].map((message, index) => ({ id: index + 1, ...message }));
}

export const messages = keepOwned<Message>(
  "insuranceMessages",
  firstMessages,
  ({ id }) => [id],
  ({ userId }) => userId,
);

whenClosed((world, { userId }) => {
  for (const { picture } of messages.drop(world, userId)) if (picture) deleteFile(world, picture);
});

export const conversationOf = (world: World, userId: number, managerId: number) =>
  messages.of(world, userId).filter((message) => message.managerId === managerId);

/** A second that nothing in the conversation has. */
function freeTime(world: World, userId: number, managerId: number) {
  const times = conversationOf(world, userId, managerId).map(({ time, withdrawn }) => withdrawn ?? time);
  const last = times.sort().at(-1);
  const now = toTimeText();
  return last && last >= now ? toTimeText(Number(fromTimeText(last)) + 1000) : now;
}

export function write(world: World, from: Message["from"], userId: number, managerId: number, said: Content) {
  const time = freeTime(world, userId, managerId);
  const isNew = from === "manager";
  messages.add(world, { id: nextId(world), userId, managerId, from, time, ...said, ...(isNew && { isNew }) });
}

/** It counts as changed now, so that phones which have it already hear of it. */
export function withdraw(world: World, id: number) {
  const message = messages.find(world, id);
  if (message && !message.withdrawn) message.withdrawn = freeTime(world, message.userId, message.managerId);
}

/** What a phone lacks that holds the conversation up to a second. What it has been given is read. */
export function takeMessages(world: World, userId: number, managerId: number, since: string | null) {
  const missing = conversationOf(world, userId, managerId).filter(
    ({ time, withdrawn }) => !since || (withdrawn ?? time) > since,
  );
  for (const message of missing) if (message.isNew) message.isNew = false;
  return missing.map((message) => toInsureChat(world, message));
}

export const unreadMessages = (world: World, userId: number) =>
  messages
    .of(world, userId)
    .filter((message) => message.isNew && !message.withdrawn)
    .map((message) => toInsureChat(world, message));

const typeOf = ({ picture, enquiry, quote }: Content) =>
  picture ? ChatType.图片 : enquiry ? ChatType.车险询价 : quote ? ChatType.车险报价 : ChatType.文字;

function toInsureChat(world: World, message: Message) {
  const { id, userId, managerId, from, time, withdrawn, text, picture, enquiry } = message;
  const isOwn = from === "user";
  const quote = quotesOf(world).find(({ id }) => id === message.quote);
  return InsureChat.of({
    id: String(id),
    chattype: typeOf(message),
    contents: text ?? null,
    fromUid: isOwn ? userId : managerId,
    toUid: isOwn ? managerId : userId,
    insureUid: managerId,
    isStartClient: String(isOwn ? IsClientApply.是 : IsClientApply.否),
    isValid: withdrawn ? IsValid.无效 : IsValid.有效,
    createtime: time,
    updateTime: withdrawn ?? time,
    ...(picture && { mediaInfo: `insurance/picture?of=${id}`, format: picture.endsWith(".png") ? "png" : "jpg" }),
    ...(enquiry && {
      insurePriceReq: InsurePriceReq.of({
        carNo: enquiry.plate,
        carOwner: enquiry.owner,
        carOwnersex: enquiry.sex,
        chattype: ChatType.车险询价,
        address: enquiry.address ?? null,
      }),
    }),
    ...(quote && { insurePriceResp: InsurePriceResp.of({ ...quote }) }),
  });
}
