// The registers of vehicles and drivers.

import { isIdNumber } from "../mobile/shared/isIdNumber";
import type { JszRequest } from "../mobile/shared/model/JszRequest";
import { JszResponse } from "../mobile/shared/model/JszResponse";
import type { QuerySurveilRequest } from "../mobile/shared/model/QuerySurveilRequest";
import type { UUser } from "../mobile/shared/model/UUser";
import { UUserVehicleInfo } from "../mobile/shared/model/UUserVehicleInfo";
import { WebTransException } from "../mobile/shared/wire/WebTransException";
import { edition } from "../settings.json";
import { keepPerUser, usersWith, whenClosed } from "./accounts";
import type { Caller } from "./Caller";
import { toDayText } from "./cityTime";
import { countGuess, type Guesser } from "./guesses";
import { inventDriver } from "./inventDriver";
import { people, vehicles } from "./people";
import { bringUpToDate, firstTerm, forgetLicence, laterTerm, renewInspection } from "./renewals";
import { keep, nextId, type World } from "./World";

/** A vehicle in the register. */
export interface Vehicle {
  hphm: string;
  hpzl: string;
  clsbdh: string;
  /** Day of first registration. */
  ccdjrq: string;
  /** The owner's driving licence. */
  jszh: string | null;
  /** End of the inspection, "yyyy-MM-dd HH:mm:ss". */
  yxqz: string;
}

const put = <T>(groups: Map<string, T[]>, name: string | null, item: T) =>
  groups.set(name ?? "", [...(groups.get(name ?? "") ?? []), item]);

/** By plate. */
export const vehiclesOf = keep<Map<string, Vehicle[]>>("vehicles", () => {
  const byPlate = new Map<string, Vehicle[]>();
  for (const { age, inspection, ...values } of vehicles)
    put(byPlate, values.hphm, createVehicle(age, inspection, { hpzl: "02", ...values }));
  return byPlate;
});

/** By the licence's number. */
export const licencesOf = keep<Map<string, JszResponse[]>>("licences", () => new Map());

export function addLicence(world: World, licence: JszResponse) {
  put(licencesOf(world), licence.sfzmhm, licence);
  bringUpToDate(world, licence);
}

function removeLicence(world: World, licence: JszResponse) {
  const number = String(licence.sfzmhm);
  forgetLicence(world, licence);
  const others = licencesOf(world)
    .get(number)
    ?.filter((other) => other !== licence);
  if (others?.length) licencesOf(world).set(number, others);
  else licencesOf(world).delete(number);
}

/** A licence that was first issued so many days ago. */
export function createLicence(age: number, values: Partial<JszResponse>) {
  const isFirst = age <= firstTerm;
  const start = isFirst ? -age : firstTerm - age;
  return JszResponse.of({
    cclzrq: toDayText(-age),
    yxqs: toDayText(start),
    yxqz: toDayText(start + (isFirst ? firstTerm : laterTerm)),
    zjcx: "C1",
    fzjg: edition.orgFullName,
    zsxzqh: edition.regionCode,
    ...values,
  });
}

/** A licence's number as the register writes it, whichever x was typed. */
export const numberOf = (typed: string | null) => typed?.trim().toUpperCase() || null;

type Numbers = Pick<JszRequest, "jszh" | "dabh">;

/**
 * A licence that lies in the register, by both its numbers, as it is today. Of one that residents have entered themselves
 * there can be several with the same first number, and only one is right.
 */
export function findLicence(world: World, { jszh, dabh }: Numbers) {
  const same = licencesOf(world).get(numberOf(jszh) ?? "");
  const licence = same?.find((licence) => licence.dabh === dabh?.trim());
  if (licence) bringUpToDate(world, licence);
  return licence;
}

/** Whether the register has a licence from the authorities, and not only from residents. */
export const isIssued = (jszh: string | null) => people.some(({ licence }) => licence?.jszh === numberOf(jszh));

/** Whoever asks for a licence. */
type Asker = Guesser & Partial<Pick<Caller, "loggedIn" | "browser">>;

/**
 * Finds a licence for somebody who may only guess. Its owner, and who has opened it before, can't be held up by that. What
 * residents have entered themselves is nobody's secret: many try the same invented number.
 */
export function findByBoth(asker: Asker, numbers: Numbers) {
  const licence = findLicence(asker.world, numbers);
  const jszh = numberOf(numbers.jszh);
  const isOpen = licence !== undefined && licence === findOpened(asker, jszh);
  if (!isOpen && isIssued(jszh)) countGuess(asker, `licence ${jszh}`, "档案编号", licence !== undefined);
  return licence;
}

/** Whoever knows both numbers may see the licence. One that nobody knows is a new driver's. */
export function readLicence(asker: Asker, { jszh, dabh }: Numbers) {
  const known = findByBoth(asker, { jszh, dabh });
  if (known) return known;
  const isPossible = numberOf(jszh)?.length === 18 && isIdNumber(jszh) && /^\d{12}$/.test(dabh?.trim() ?? "");
  if (isIssued(jszh) || !isPossible) throw new WebTransException(null, "驾驶证号或档案编号有误，请核对后重新输入！");
  const sfzmhm = numberOf(jszh);
  return createLicence(500, { sfzmhm, dabh: dabh?.trim() ?? null, ...inventDriver(sfzmhm) });
}

/** Whether somebody else has a licence in his account. */
export const isOfAnother = (world: World, { userId }: UUser, { jszh, dabh }: Numbers) =>
  usersWith(world, `licence ${jszh}`).some((other) => other.userId !== userId && other.dabh === dabh);

/** The user's licence, where only he has entered it. */
const findEntered = (world: World, user: UUser) => (isIssued(user.jszh) ? undefined : findLicence(world, user));

/** The licences that each user has entered and left again. Their points wait for him in the register. */
const leftLicencesOf = keepPerUser<Numbers[]>("leftLicences");

/** What a resident has entered of a licence tells nobody of him once it isn't his any more. */
export function leaveLicence(world: World, user: UUser) {
  const licence = findEntered(world, user);
  if (!licence) return;
  const { sfzmhm: jszh, dabh } = licence;
  Object.assign(licence, { ...inventDriver(jszh), dh: null, lxfs: null });
  const left = leftLicencesOf(world).get(Number(user.userId)) ?? [];
  const others = left.filter((other) => other.jszh !== jszh || other.dabh !== dabh);
  leftLicencesOf(world).set(Number(user.userId), [...others, { jszh, dabh }]);
}

/** What a licence says of a resident who has entered it himself. Only the sample people's nicknames are their names. */
function describe({ userId, userName, phoneNo }: UUser) {
  const { xm, zsxxdz } = inventDriver(userId);
  const isName = people.some(({ name }) => name === userName);
  return { xm: isName ? userName : xm, zsxxdz, dh: phoneNo, lxfs: phoneNo };
}

/**
 * Enters a licence that the authorities don't know for the resident who says that it is his. Where he has entered another
 * before, he corrects that.
 */
export function enterLicence(world: World, user: UUser, licence: JszResponse) {
  const { sfzmhm, dabh } = licence;
  if (isIssued(sfzmhm)) return;
  const holder = describe(user);
  const known = findLicence(world, { jszh: sfzmhm, dabh });
  if (known) {
    leaveLicence(world, user);
    Object.assign(known, holder);
    return;
  }
  const former = findEntered(world, user);
  if (former) removeLicence(world, former);
  addLicence(world, JszResponse.of({ ...(former ?? licence), ...holder, sfzmhm, dabh }));
}

/** The archive number that somebody has known of a licence: by who he is, as `openerOf` says, and the licence's number. */
const openedLicencesOf = keep<Map<string, string | null>>("openedLicences", () => new Map());

/** A guest names his browser as he likes, and must not come out as a user. */
const openerOf = ({ loggedIn, browser }: Asker) => loggedIn?.user.userId ?? `guest ${browser}`;

/** Reads a licence for a caller. From then on he may ask about it by its number alone. */
export function openLicence(caller: Caller, request: JszRequest) {
  const licence = readLicence(caller, request);
  if (!caller.loggedIn) caller.nameBrowser();
  openedLicencesOf(caller.world).set(`${openerOf(caller)} ${licence.sfzmhm}`, licence.dabh);
  return licence;
}

/** The licence with this number, if it is the caller's or he has opened it. */
export function findOpened(asker: Asker, typed: string | null) {
  const { world, loggedIn } = asker;
  const jszh = numberOf(typed);
  if (jszh && loggedIn?.user.jszh === jszh) return findLicence(world, loggedIn.user);
  const dabh = openedLicencesOf(world).get(`${openerOf(asker)} ${jszh}`) ?? null;
  return findLicence(world, { jszh, dabh });
}

/** Takes a licence that only residents know out of the register, and what others have opened of it. */
function dropEntered(world: World, numbers: Numbers) {
  const licence = isIssued(numbers.jszh) ? undefined : findLicence(world, numbers);
  if (!licence) return;
  removeLicence(world, licence);
  const opened = openedLicencesOf(world);
  for (const [key, dabh] of [...opened])
    if (dabh === licence.dabh && key.endsWith(` ${licence.sfzmhm}`)) opened.delete(key);
}

/** What a resident has entered himself of his licences, and what others have let him see. */
whenClosed((world, user) => {
  const left = leftLicencesOf(world).get(Number(user.userId)) ?? [];
  for (const numbers of [user, ...left]) if (!isOfAnother(world, user, numbers)) dropEntered(world, numbers);
  const opened = openedLicencesOf(world);
  for (const key of [...opened.keys()]) if (key.startsWith(`${user.userId} `)) opened.delete(key);
});

/** Whether the holder of a driving licence has opened this bank card. */
export const isCardOf = (world: World, card: string | null, jszh: string | null) =>
  usersWith(world, `card ${card}`).some(({ cardInfos }) =>
    cardInfos?.some(
      ({ cardNo, holderJszh }) => cardNo === card && holderJszh !== null && holderJszh === numberOf(jszh),
    ),
  );

/** A vehicle that was registered so many days ago and is to be inspected in so many more. */
const createVehicle = (
  age: number,
  inspection: number,
  values: Pick<Vehicle, "hphm" | "hpzl" | "clsbdh" | "jszh">,
): Vehicle => ({ ...values, ccdjrq: toDayText(-age), yxqz: `${toDayText(inspection)} 00:00:00` });

/** What tells a vehicle: its plate and, where it was typed, the end of its identification number. */
type Plate = Pick<UUserVehicleInfo, "hphm" | "hpzl"> & { clsbdh?: string | null };

/** Whether the register has a plate from the authorities, and not only from residents. */
const isIssuedPlate = (hphm: string | null) => vehicles.some((vehicle) => vehicle.hphm === hphm);

/**
 * The vehicle with this plate. Of one that residents have entered themselves there can be several, which differ in what
 * was typed of the identification number: one's slip is nothing to the others.
 */
export function findVehicle(world: World, { hphm, hpzl, clsbdh }: Plate) {
  const same = vehiclesOf(world).get(hphm ?? "");
  const vehicle = same?.findLast(
    (vehicle) => vehicle.hpzl === hpzl && (!clsbdh || isIssuedPlate(hphm) || vehicle.clsbdh.endsWith(codeOf(clsbdh))),
  );
  if (vehicle) renewInspection(vehicle);
  return vehicle;
}

const codeOf = (typed: string | null | undefined) => typed?.trim().toUpperCase() ?? "";

/** Counts what somebody has typed of a car as a guess. Of his own car nobody guesses. */
function countCarGuess(asker: Asker, hphm: string | null, key: string, what: string, isRight: boolean) {
  const isHis = asker.loggedIn && isCarOf(asker.loggedIn.user, hphm);
  if (!isHis) countGuess(asker, key, what, isRight);
}

/** Says whether a car was registered on this day. Of another one's car that is a guess, and counts. */
export function tryRegistrationDay(asker: Asker, vehicle: Vehicle | undefined, day: string | null) {
  if (!vehicle) return false;
  const isRight = vehicle.ccdjrq === day;
  countCarGuess(asker, vehicle.hphm, `day of ${vehicle.hphm}`, "车辆注册日期", isRight);
  return isRight;
}

/** Finds a vehicle, and fails where something is typed that isn't what the authorities know. */
export function checkVehicle(asker: Asker, request: Plate & { ccdjrq: string | null }) {
  const refuse = (message: string) => new WebTransException(null, message);
  const { hphm, ccdjrq } = request;
  const code = codeOf(request.clsbdh);
  const vehicle = findVehicle(asker.world, request);
  const isIssued = isIssuedPlate(hphm);
  if (isIssued && !vehicle) throw refuse("车辆类型有误，请核对后重新输入！");
  if (isIssued && ccdjrq && !tryRegistrationDay(asker, vehicle, ccdjrq))
    throw refuse("车辆注册日期有误，请核对后重新输入！");
  if (!code) return vehicle;
  // Forms ask for the last six characters, and take five
  const isCode = /^[\dA-Z]{5,17}$/.test(code);
  const isRight = isCode && (!isIssued || vehicle?.clsbdh.endsWith(code) === true);
  if (isIssued) countCarGuess(asker, hphm, `car ${hphm}`, "车辆识别代码", isRight);
  if (!isRight) throw refuse("车牌号码与车辆识别代码不符，请核对后重新输入！");
  return vehicle;
}

/** Enters a vehicle that the register doesn't know as the resident describes it who saves it, or corrects its day. */
export function enterVehicle(world: World, { hphm, hpzl, clsbdh, ccdjrq }: QuerySurveilRequest) {
  const code = codeOf(clsbdh);
  let vehicle = findVehicle(world, { hphm, hpzl, clsbdh });
  if (!vehicle) {
    const values = { hphm: String(hphm), hpzl: String(hpzl), jszh: null };
    vehicle = createVehicle(900, 195, { ...values, clsbdh: `${"LVNHT0000000".slice(0, 17 - code.length)}${code}` });
    put(vehiclesOf(world), vehicle.hphm, vehicle);
  }
  if (ccdjrq) vehicle.ccdjrq = ccdjrq;
  return vehicle;
}

/** Whether a car is the user's: he has given the end of its identification number. The plate can be read in the street. */
export const isCarOf = ({ cars }: UUser, plate: string | null | undefined) =>
  Boolean(plate && cars.some(({ hphm, clsbdh }) => hphm === plate && clsbdh));

/** Everybody who has a car, whether it is his or he only follows it: he hears of its fines. */
export const holdersOf = (world: World, { hphm, hpzl }: Plate) =>
  usersWith(world, `car ${hphm}`).filter(({ cars }) => cars.some((car) => car.hphm === hphm && car.hpzl === hpzl));

/** What the register tells those who know the vehicle's identification number. */
export const detailsOf = ({ clsbdh, ccdjrq, jszh }: Vehicle) => ({ clsbdh, registerDate: ccdjrq, ownerJszh: jszh });

/** The vehicle as an account holds it. */
export const toSaved = (world: World, vehicle: Vehicle) =>
  UUserVehicleInfo.of({ id: nextId(world), hphm: vehicle.hphm, hpzl: vehicle.hpzl, ...detailsOf(vehicle) });
