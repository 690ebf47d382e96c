// What each vehicle owes for toll roads, and has paid in advance.
import { EtcCarType } from "../../../mobile/shared/_enum/EtcCarType";
import { EtcSummary } from "../../../mobile/shared/model/EtcSummary";
import { toDayText, yearsLater } from "../../cityTime";
import { keep, type World } from "../../World";
import sample from "./accounts.json";

/** Amounts are in fen. */
export interface TollAccount {
  hphm: string;
  owner: string;
  /** A code of `EtcCarType`. */
  cx: string;
  arrears: number;
  lateFee: number;
  balance: number;
  /** The last day of its year's ticket, "yyyy-MM-dd"; "" when it has never had one. */
  ticketUntil: string;
  /** What a taxi owes, in no order. */
  years: { year: number; fee: number; lateFee: number; due: number }[];
  /** Somebody has paid, and the bank hasn't confirmed it. */
  isPaying: boolean;
}

const toFen = (yuan = 0) => Math.round(yuan * 100);

const tollAccountsOf = keep<TollAccount[]>("tollAccounts", () =>
  sample.accounts.map((account) => ({
    hphm: account.plate,
    owner: account.owner,
    cx: account.class,
    arrears: toFen(account.arrears),
    lateFee: toFen(account.late),
    balance: toFen(account.balance),
    ticketUntil: account.yearTicket ? yearsLater(toDayText(), 1) : "",
    years: (account.years ?? []).map(({ year, fee, late, due }) => ({
      year: Number(toDayText().slice(0, 4)) + year,
      fee: toFen(fee),
      lateFee: toFen(late),
      due: toFen(due),
    })),
    isPaying: false,
  })),
);

export const findTollAccount = (world: World, plate: string | null | undefined) =>
  tollAccountsOf(world).find(({ hphm }) => hphm === plate);

/** What the year's ticket costs, in fen. */
export const ticketPrice = ({ cx }: TollAccount) => toFen(Number(EtcCarType.getByCode(cx)?.yearTicket));

export const hasTicket = ({ ticketUntil }: TollAccount) => ticketUntil >= toDayText();

/** So many days before a ticket ends, the next one can be bought. */
export const ticketsAhead = 30;

/** What is paid for the next ticket, together with what the vehicle owes. The balance can cover it all. */
export const ticketCost = (account: TollAccount) =>
  ticketPrice(account) - account.balance + account.lateFee + account.arrears;

export const mayBuyTicket = ({ ticketUntil }: TollAccount) => ticketUntil <= toDayText(ticketsAhead);

const sum = (numbers: readonly number[]) => numbers.reduce((sum, number) => sum + number, 0);

export const sumOfYears = ({ years }: TollAccount) => sum(years.map(({ due }) => due));

export function summaryOf(world: World, account: TollAccount) {
  const { hphm, owner, cx, arrears, lateFee, balance, years } = account;
  const place = tollAccountsOf(world).findIndex((other) => other.hphm === hphm);
  const serial = String(place + 1).padStart(6, "0");
  return EtcSummary.of({
    cx,
    czxm: owner,
    hphm,
    userNo: `9001${serial}`,
    obu: `900100${serial}`,
    arrears: arrears + sum(years.map(({ fee }) => fee)),
    lateFee: lateFee + sum(years.map(({ lateFee }) => lateFee)),
    balance,
    annualTicketFee: ticketPrice(account),
    annualTicketAllowed: mayBuyTicket(account),
    prepayAllowed: !hasTicket(account),
  });
}
