// The conversations with insurance managers. Whatever is written or comes goes through here, so that it reaches its own
// conversation, however late that is and whoever is on the display by then.
import { SimpleEvent } from "../../../sdk/SimpleEvent";
import { runInTime } from "../../../sdk/screenBound";
import { ChatType } from "../../shared/_enum/ChatType";
import { InsureChat } from "../../shared/model/insurance/InsureChat";
import { MediaInfo } from "../../shared/model/insurance/MediaInfo";
import * as LocalRecordStore from "../core/LocalRecordStore";
import { MyAsyncCallbackWithoutMessage } from "../core/MyAsyncCallback";
import * as MyRPC from "../core/MyRPC";
import * as MySession from "../core/MySession";
import type { AsyncCallback } from "../core/rpc/RemoteServiceStub";
import * as DateUtil from "../core/util/DateUtil";
import { LocalInsureMessageInfo } from "./LocalInsureMessageInfo";
import { findArrived, hasMadeRoom, isQuoted, isWithdrawn, join, keyOf, newestTime } from "./messages";
import { findCurrentAddress } from "./whereabouts";

const conversations = new Map<string, Conversation>();

/** The present user's conversation with a manager. */
export function conversationWith(managerId: number) {
  const userId = MySession.getUserId() ?? 0;
  const key = `${userId} ${managerId}`;
  const conversation = conversations.get(key) ?? new Conversation(userId, managerId);
  conversations.set(key, conversation);
  return conversation;
}

const jpeg = "data:image/jpeg;base64,";

/** Whose insurance somebody asks for. */
export type Enquiry = Pick<InsureChat, "carNo" | "carOwner" | "carOwnersex">;

export class Conversation {
  readonly changes = new SimpleEvent();
  /** What is typed and not sent yet, while no screen shows it. */
  draft = "";
  private readonly userId: number;
  private readonly managerId: number;
  /** The time of the manager's newest message; null as long as there is none. */
  private newest: string | null;
  /** What is on its way to the server or waits for its turn, by key. */
  private readonly underway = new Set<string>();
  /** The last message in line. The next one goes out when it has arrived or failed. */
  private last: Promise<unknown> | undefined;
  /** Counts what has arrived there. */
  private arrivals = 0;
  private asking: Promise<boolean> | undefined;

  constructor(userId: number, managerId: number) {
    this.userId = userId;
    this.managerId = managerId;
    this.newest = newestTime(this.load().insureChats, userId);
  }

  /** What the server has, and after it what it doesn't have yet. */
  read() {
    const { insureChats, unsendInsureChats } = this.load();
    return { delivered: insureChats.filter((message) => !isWithdrawn(message)), unsent: unsendInsureChats };
  }

  isUnderway(message: InsureChat) {
    return this.underway.has(keyOf(message));
  }

  /** Brings what is new, with one question at a time. Answers whether the server has said something. */
  refresh() {
    this.asking ??= this.ask().finally(() => {
      this.asking = undefined;
    });
    return this.asking;
  }

  /**
   * What is newer is asked for. Null has the whole asked for: there is nothing yet, or a photo has made room, whose address the
   * server knows.
   */
  private get since() {
    const { insureChats } = this.load();
    return insureChats.length && !insureChats.some(hasMadeRoom) ? this.newest : null;
  }

  private async ask() {
    const { arrivals, userId, managerId, since } = this;
    const answer = await answerFor<InsureChat[] | null>(userId, (callback) =>
      MyRPC.getInsuranceRemoteServer().getInsureChats(userId, managerId, since, callback),
    );
    if (!answer) return false;
    const messages = answer.result ?? [];
    const isWhole = since === null;
    // What was on its way meanwhile may be in it, or not. The next answer will tell
    const isSure = arrivals === this.arrivals && !this.last;
    if (!messages.length || (isWhole && !isSure)) return true;
    const record = this.load();
    const { insureChats, unsendInsureChats } = record;
    // The manager has them, but the phone hasn't heard of it: sent again, they would be there twice
    const texts = isSure ? findArrived(unsendInsureChats, insureChats, messages, userId) : [];
    const hasArrived = (message: InsureChat) =>
      texts.includes(message) || (!this.isUnderway(message) && isQuoted(message, messages, isWhole));
    const arrived = unsendInsureChats.filter(hasArrived);
    if (!isWhole && !arrived.length && !messages.some(({ toUid }) => toUid === userId)) return true;
    record.unsendInsureChats = unsendInsureChats.filter((message) => !arrived.includes(message));
    record.insureChats = join([...insureChats, ...arrived], messages, userId, isWhole);
    keep(record, this.place);
    this.newest = newestTime(messages, userId) ?? since;
    this.changes.fire();
    return true;
  }

  sendText(contents: string) {
    return this.send(this.write({ chattype: ChatType.文字, contents }));
  }

  /** A JPEG as Base64. */
  sendPhoto(photo: string) {
    return this.send(this.write({ chattype: ChatType.图片, format: "jpg", mediaInfo: jpeg + photo }));
  }

  /**
   * Asks for a quote, and says where the user is if that can be found out. That takes a while, in which he may correct what
   * he has entered: `correct` answers what goes out, and nothing does while he is still at it.
   */
  async enquire(enquiry: Enquiry, correct: () => Enquiry | undefined = () => enquiry) {
    const message = this.write({ chattype: ChatType.车险询价, fromUid: this.userId, ...enquiry });
    const address = await findCurrentAddress();
    if (address !== undefined && this.userId === MySession.getUserId()) MySession.setCurrentAddress(address);
    const corrected = correct();
    const key = keyOf(message);
    Object.assign(message, corrected);
    this.change((record) => {
      const others = record.unsendInsureChats.filter((other) => keyOf(other) !== key);
      record.unsendInsureChats = corrected ? [...others, message] : others;
    });
    if (corrected) return this.send(message);
    this.underway.delete(key);
    this.changes.fire();
    return false;
  }

  /** It stands in the conversation from now on, and counts as unsent until the server has it. */
  private write(values: Partial<InsureChat>) {
    const time = DateUtil.format("yyyy-MM-dd HH:mm:ss", new Date());
    const message = InsureChat.of({
      toUid: this.managerId,
      createtime: time,
      updateTime: time,
      lastModified: newMoment(),
      ...values,
    });
    this.underway.add(keyOf(message));
    this.change((record) => record.unsendInsureChats.push(message));
    this.changes.fire();
    return message;
  }

  /** Sends once more what has failed, unless the manager has it all the same, or nobody can say that. */
  async sendAgain(message: InsureChat) {
    await this.asking;
    if (!(await this.refresh())) return false;
    const isUnsent = this.load().unsendInsureChats.some((other) => keyOf(other) === keyOf(message));
    return isUnsent ? this.send(message) : true;
  }

  /** Sends what was kept as unsent, once all before it has arrived or failed. Answers whether it has arrived. */
  async send(message: InsureChat) {
    const key = keyOf(message);
    this.underway.add(key);
    this.changes.fire();
    const call = () => answerFor<void>(this.userId, (callback) => this.call(message, callback));
    const sending = this.last ? this.last.then(call) : call();
    this.last = sending;
    const answer = await sending;
    if (this.last === sending) this.last = undefined;
    this.underway.delete(key);
    if (answer) {
      this.arrivals++;
      this.change((record) => {
        record.unsendInsureChats = record.unsendInsureChats.filter((other) => keyOf(other) !== key);
        record.insureChats.push(message);
      });
    }
    this.changes.fire();
    // Its answer may have come while this was on its way, and didn't count
    if (this.since === null) this.refresh();
    return answer !== undefined;
  }

  private call(message: InsureChat, callback: AsyncCallback<void>) {
    const { userId, managerId } = this;
    const { chattype, contents, format, mediaInfo, carNo, carOwner, carOwnersex } = message;
    const server = MyRPC.getInsuranceRemoteServer();
    if (chattype === ChatType.文字) server.sendMessage(userId, managerId, contents, null, null, callback);
    else if (chattype === ChatType.图片) {
      const photo = mediaInfo?.slice(mediaInfo.indexOf(",") + 1) ?? null;
      server.sendMessage(userId, managerId, null, MediaInfo.of({ format }), photo, callback);
    } else {
      const { currentAddress } = MySession;
      server.sendInsurePriceRequest(
        carNo,
        carOwner,
        userId,
        managerId,
        chattype,
        carOwnersex,
        currentAddress,
        callback,
      );
    }
  }

  private get place() {
    return [this.userId, this.managerId] as const;
  }

  private load() {
    return LocalRecordStore.load(LocalInsureMessageInfo, this.place) ?? new LocalInsureMessageInfo();
  }

  /** Always on the record as it is now. */
  private change(step: (record: LocalInsureMessageInfo) => void) {
    const record = this.load();
    step(record);
    keep(record, this.place);
  }
}

/**
 * The answer to a call for a user; undefined when it has failed, or when he isn't logged in any more. The call belongs to no
 * screen: what was written on one that has gone by now goes out, too. An expired login leads out from everywhere.
 */
const answerFor = <T>(userId: number, call: (callback: AsyncCallback<T>) => void) =>
  new Promise<{ result: T } | undefined>((resolve) => {
    if (userId !== MySession.getUserId()) return resolve(undefined);
    const take = (result: T) => resolve({ result });
    const callback = new MyAsyncCallbackWithoutMessage(take, () => resolve(undefined));
    runInTime(() => call(callback));
  });

let lastMoment = 0;

/** No two messages are written in the same millisecond. */
function newMoment() {
  lastMoment = Math.max(Date.now(), lastMoment + 1);
  return new Date(lastMoment);
}

/** So many characters may all conversations take; the phone keeps about twice as many for the whole app. */
const room = 2_500_000;

/** Saves a conversation. Where there is no room, the oldest photos that have arrived go, whoever's they are. */
function keep(record: LocalInsureMessageInfo, place: readonly [number, number]) {
  const save = () => {
    const isStored = LocalRecordStore.save(LocalInsureMessageInfo, record, place);
    const sizes = LocalRecordStore.findStored(LocalInsureMessageInfo.keys).map(([, length]) => length);
    return isStored && sizes.reduce((sum, length) => sum + length, 0) <= room;
  };
  if (save()) return;

  const others = LocalRecordStore.findStored(LocalInsureMessageInfo.keys).flatMap(([key]) => {
    const [, user, manager] = LocalInsureMessageInfo.keys.exec(key) ?? [];
    const other = [Number(user), Number(manager)] as const;
    const isSame = other[0] === place[0] && other[1] === place[1];
    const stored = isSame ? null : LocalRecordStore.load(LocalInsureMessageInfo, other);
    return stored ? [{ record: stored, place: other }] : [];
  });
  const photos = [{ record, place }, ...others]
    .flatMap((holder) => holder.record.insureChats.map((message) => ({ ...holder, message })))
    .filter(({ message }) => message.mediaInfo?.startsWith("data:"))
    .sort((one, other) => Number(one.message.lastModified) - Number(other.message.lastModified));
  for (const { message, ...holder } of photos) {
    message.mediaInfo = null;
    LocalRecordStore.save(LocalInsureMessageInfo, holder.record, holder.place);
    if (save()) break;
  }
}
