// The bank cards that a resident pays with.
import { UCardInfo } from "../../../mobile/shared/model/UCardInfo";
import * as SharedUtil from "../../../mobile/shared/SharedUtil";
import { UserRemoteService } from "../../../mobile/shared/UserRemoteService";
import { WebTransException } from "../../../mobile/shared/wire/WebTransException";
import { changeHoldings } from "../../accounts";
import { handlers } from "../../area";
import { nextId } from "../../World";

/** Who gives out the cards whose numbers begin so. */
const banks = [
  { start: "6200", bankName: "云桥银行", bankNote: "储蓄卡" },
  { start: "6205", bankName: "霁江银行", bankNote: "储蓄卡" },
  { start: "6222", bankName: "南汀银行", bankNote: "储蓄卡" },
];
const unknownBank = { bankName: "银行卡", bankNote: "" };

export default handlers(UserRemoteService, {
  getUserCardInfo: (caller, userId) => caller.userNamed(userId).cardInfos ?? [],

  /** The card is whose number was typed: a friend's pays for a car, and not for what the user has done himself. */
  saveUesrCardInfo({ world, user }, holder, cardNo) {
    const refuse = (message: string) => new WebTransException(null, message);
    if (!cardNo || !SharedUtil.isBankCardNumber(cardNo)) throw refuse("请输入正确的银行卡号!");
    if (user.cardInfos?.some((card) => card.cardNo === cardNo)) throw refuse("该银行卡已存在!");
    const { bankName, bankNote } = banks.find(({ start }) => cardNo.startsWith(start)) ?? unknownBank;
    const holderJszh = holder?.trim().toUpperCase() || null;
    const card = UCardInfo.of({ id: nextId(world), cardNo, bankName, bankNote, holderJszh });
    changeHoldings(world, user, () => {
      user.cardInfos = [...(user.cardInfos ?? []), card];
    });
    return card;
  },

  deUserCard({ world, user }, id) {
    changeHoldings(world, user, () => {
      user.cardInfos = (user.cardInfos ?? []).filter((card) => card.id !== id);
    });
    return user;
  },
});
