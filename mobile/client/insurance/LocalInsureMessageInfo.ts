import { InsureChat } from "../../shared/model/insurance/InsureChat";
import { date, jsonForm, jsonRecord, plainNumber, recordsOf, text } from "../core/store/JsonRecordFactory";

const message = jsonForm(InsureChat, {
  fromUid: plainNumber,
  insureUid: plainNumber,
  toUid: plainNumber,
  carNo: text,
  carOwner: text,
  carOwnersex: text,
  chattype: text,
  contents: text,
  createtime: text,
  format: text,
  id: text,
  isStartClient: text,
  isValid: text,
  items: text,
  mark: text,
  mediaInfo: text,
  totalMoney: text,
  updateTime: text,
  lastModified: date,
  lastOpenAppTime: date,
});

const keyObject = '{"insureChats":[],"newInsureChats":[],"unsendInsureChats":[]}';

/** What a user and an insurance manager have written to each other, as the phone holds it. */
export class LocalInsureMessageInfo extends jsonRecord({
  lastModified: date,
  lastOpenAppTime: date,
  /** What the server has. */
  insureChats: recordsOf(message),
  newInsureChats: recordsOf(message),
  /** What it doesn't have yet, as far as the phone knows. */
  unsendInsureChats: recordsOf(message),
}) {
  static readonly storageKey = ([user, manager]: readonly [number, number]) => `${user}_${manager}.${keyObject}`;
  /** The keys of all of them. */
  static readonly keys = /^(\d+)_(\d+)\.\{"insureChats"/;
}
