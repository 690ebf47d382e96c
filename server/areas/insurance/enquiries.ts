// How an insurance manager answers who asks for a quote: from the registers, and with the discount of his store.
import { IsValid } from "../../../mobile/shared/_enum/IsValid";
import { InsurePriceResp } from "../../../mobile/shared/model/insurance/InsurePriceResp";
import { daysLeft } from "../../../mobile/shared/SharedUtil";
import { fromTimeText, toDayText, toTimeText } from "../../cityTime";
import { people } from "../../people";
import { findVehicle, type Vehicle } from "../../register";
import { keep, nextId, type World } from "../../World";
import { brands } from "../componets/brands";
import { pastViolationsOf, violationsOf } from "../traff/violations";
import { conversationOf, type Enquiry, write } from "./chats";
import content from "./insurance.json";
import { bindingOf, type Manager, managersOf } from "./managers";
import { quotesOf } from "./quotes";

/** How long a manager takes, in ms: until he says that he is at it, and until the quote is there. */
const patience = [1500, 4000] as const;

const day = 86_400_000;

/** The last day of a car's insurance, by its plate, as far as anybody knows it. */
export const insuredUntil = keep<Map<string, string>>(
  "insuredUntil",
  () => new Map((content.cars as Car[]).flatMap(({ plate, ends }) => (ends ? [[plate, toDayText(ends)]] : []))),
);

interface Car {
  plate: string;
  model: string;
  taxi?: boolean;
  /** Days until its insurance ends. */
  ends?: number;
}

interface Item {
  item: string;
  yuan: number;
  taxi?: number;
  ofValue?: number;
  by?: "compulsory" | "commercial";
}

const carWith = (plate: string) => (content.cars as Car[]).find((car) => car.plate === plate);

const models = brands.flatMap(({ models }) => models);
/** New, in yuan. What a model costs that the register doesn't name. */
const usualPrice = 110_000;

const ageOf = ({ ccdjrq }: Vehicle) => Math.floor((Date.now() - Date.parse(ccdjrq)) / day / 365.25);

/** Violations of 3 or more points within a year. */
const countSerious = (world: World, plate: string) =>
  [...violationsOf(world), ...pastViolationsOf(world)].filter(
    ({ hphm, wfjfs, wfsj }) => hphm === plate && Number(wfjfs) >= 3 && String(wfsj) >= toDayText(-365),
  ).length;

function calculate(world: World, manager: Manager, vehicle: Vehicle) {
  const car = carWith(vehicle.hphm);
  const price = models.find(({ code }) => code === car?.model)?.price ?? usualPrice;
  const value = price * Math.max(0.3, 1 - 0.1 * ageOf(vehicle));
  const serious = countSerious(world, vehicle.hphm);
  const risk = content.risk.findLast((line) => serious >= line.serious) ?? { compulsory: 1, commercial: 1, mark: "" };
  const discount = content.stores.find(({ name }) => name === manager.store)?.discount ?? 0;
  const items = (content.tariff as Item[]).map(({ item, yuan, taxi = yuan, ofValue = 0, by }) => {
    const share = by === "commercial" ? 1 - discount / 100 : 1;
    const cost = ((car?.taxi ? taxi : yuan) + ofValue * value) * (by ? risk[by] : 1) * share;
    return [item, Math.floor(cost / 5) * 5] as const;
  });
  const total = items.reduce((sum, [, yuan]) => sum + yuan, 0);
  return { items, total, serious, marks: [`商业险减${discount}%`, risk.mark] };
}

/** Whether the manager is still looking up the same. Then it comes from a phone that has missed the answer. */
export const isLookedUp = (world: World, userId: number, managerId: number, { plate, owner, sex }: Enquiry) =>
  conversationOf(world, userId, managerId).some(
    ({ enquiry, time }) =>
      enquiry?.plate === plate &&
      enquiry.owner === owner &&
      enquiry.sex === sex &&
      Date.now() - Number(fromTimeText(time)) < patience[1],
  );

/** The manager answers after a while, as if he had looked it up. */
export function answerLater(world: World, userId: number, managerId: number, enquiry: Enquiry) {
  const say = (when: string) => write(world, "manager", userId, managerId, { text: textFor(when, enquiry) });
  world.later(patience[0], () => say("received"));
  world.later(patience[1], () => answer(world, userId, managerId, enquiry));
}

export function answer(world: World, userId: number, managerId: number, enquiry: Enquiry) {
  const manager = managersOf(world).find(({ id }) => id === managerId);
  if (!manager) return;
  const { plate, owner } = enquiry;
  const say = (when: string, values = {}) =>
    write(world, "manager", userId, managerId, { text: textFor(when, { ...enquiry, ...values }) });
  if (manager.full && bindingOf(world, { userId })?.managerId !== managerId) return say("full");
  const vehicle = findVehicle(world, { hphm: plate, hpzl: "02" });
  if (!vehicle) return say("unknown");

  const { items, total, serious, marks } = calculate(world, manager, vehicle);
  const quotes = quotesOf(world);
  const last = quotes.findLast(
    (quote) => quote.userId === userId && quote.insureUid === managerId && quote.carNo === plate,
  );
  const id = String(nextId(world));
  const made = toTimeText();
  quotes.push(
    InsurePriceResp.of({
      id,
      userId,
      insureUid: managerId,
      insureName: manager.name,
      insurePhone: manager.phone,
      carNo: plate,
      items: items.map(([name, yuan]) => `${name} ${yuan}元`).join("\n"),
      mark: marks.join("\n"),
      totalMoney: String(total),
      createTime: made,
      updateTime: made,
      isValid: IsValid.有效,
    }),
  );
  write(world, "manager", userId, managerId, { quote: id });

  const isSame = last?.totalMoney === String(total);
  const reason = carWith(plate)?.taxi ? "taxi" : serious >= 3 ? "many" : serious ? "few" : "clean";
  say(isSame ? "again" : reason, { total, serious });
  const registeredOwner = people.find(({ licence }) => licence && licence.jszh === vehicle.jszh)?.name;
  const end = insuredUntil(world).get(plate);
  const days = end ? daysLeft(fromTimeText(`${end} 00:00:00`)) : 0;
  if (registeredOwner && registeredOwner !== owner.trim()) say("otherOwner");
  else if (!end) say("noEnd");
  else if (days < 0) say("ended", { days: -days });
  else if (days <= 60) say("ends", { days });
}

/** What managers say on an occasion, with the values in its words. */
function textFor(when: string, values: object) {
  const texts = content.replies.filter((reply) => reply.when === when);
  const { text = "" } = texts[Math.floor(Math.random() * texts.length)] ?? {};
  return text.replace(/\{(\w+)\}/g, (_, name) => String((values as Record<string, unknown>)[name] ?? ""));
}
