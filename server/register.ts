// The registers of vehicles and drivers.
import type { JszRequest } from "../mobile/shared/model/JszRequest";
import { JszResponse } from "../mobile/shared/model/JszResponse";
import { UUserVehicleInfo } from "../mobile/shared/model/UUserVehicleInfo";
import { WebTransException } from "../mobile/shared/wire/WebTransException";
import { edition } from "../settings.json";
import { accountsOf } from "./accounts";
import type { Caller } from "./Caller";
import { toDayText } from "./cityTime";
import { vehicles } from "./people";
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

export const vehiclesOf = keep<Vehicle[]>("vehicles", () =>
  vehicles.map(({ age, inspection, ...values }) => createVehicle(age, inspection, { hpzl: "02", ...values })),
);

export const licencesOf = keep<JszResponse[]>("licences", () => []);

/** Days until a first licence ends, and until a renewed one does. */
const [firstTerm, term] = [2191, 3652];

/** A licence that was first issued so many days ago. */
export function createLicence(age: number, values: Partial<JszResponse>) {
  const isFirst = age <= firstTerm;
  const start = isFirst ? -age : firstTerm - age;
  return JszResponse.of({
    cclzrq: toDayText(-age),
    yxqs: toDayText(start),
    yxqz: toDayText(start + (isFirst ? firstTerm : term)),
    zjcx: "C1",
    fzjg: edition.orgFullName,
    zsxzqh: edition.regionCode,
    ...values,
  });
}

/** Whoever knows both numbers may see the licence. One that nobody knows is a new driver's. */
export function findLicence(world: World, { jszh, dabh }: JszRequest) {
  let licence = licencesOf(world).find(({ sfzmhm }) => sfzmhm === jszh);
  if (!licence && /^\d{17}[\dX]\d{12}$/.test(`${jszh}${dabh}`)) {
    licence = createLicence(500, { sfzmhm: jszh, dabh });
    licencesOf(world).push(licence);
  }
  if (licence?.dabh !== dabh) throw new WebTransException(null, "驾驶证号或档案编号有误，请核对后重新输入！");
  return licence;
}

/** The licences of which somebody has known both numbers: the user, or a guest's browser, and the licence's number. */
const openedLicencesOf = keep<Map<string, true>>("openedLicences", () => new Map());

const openerOf = ({ loggedIn, browser }: Caller) => loggedIn?.user.userId ?? browser;

/** The same for a caller. From then on he may ask about the licence by its number alone. */
export function openLicence(caller: Caller, request: JszRequest) {
  const licence = findLicence(caller.world, request);
  if (!caller.loggedIn) caller.nameBrowser();
  openedLicencesOf(caller.world).set(`${openerOf(caller)} ${licence.sfzmhm}`, true);
  return licence;
}

export const knowsLicence = (caller: Caller, jszh: string | null) =>
  jszh !== null &&
  (caller.loggedIn?.user.jszh === jszh || openedLicencesOf(caller.world).has(`${openerOf(caller)} ${jszh}`));

/** Whether the holder of a driving licence has opened this bank card. */
export const isCardOf = (world: World, card: string | null, jszh: string | null) =>
  accountsOf(world).some(({ user }) =>
    user.cardInfos?.some(({ cardNo, holderJszh }) => cardNo === card && holderJszh !== null && holderJszh === jszh),
  );

/** A vehicle that was registered so many days ago and is to be inspected in so many more. */
export const createVehicle = (
  age: number,
  inspection: number,
  values: Pick<Vehicle, "hphm" | "hpzl" | "clsbdh" | "jszh">,
): Vehicle => ({ ...values, ccdjrq: toDayText(-age), yxqz: `${toDayText(inspection)} 00:00:00` });

export const findVehicle = (world: World, plate: { hphm: string | null; hpzl: string | null }) =>
  vehiclesOf(world).find(({ hphm, hpzl }) => hphm === plate.hphm && hpzl === plate.hpzl);

/** What the register tells those who know the vehicle's identification number. */
export const detailsOf = ({ clsbdh, ccdjrq, jszh }: Vehicle) => ({ clsbdh, registerDate: ccdjrq, ownerJszh: jszh });

/** The vehicle as an account holds it. */
export const toSaved = (world: World, vehicle: Vehicle) =>
  UUserVehicleInfo.of({ id: nextId(world), hphm: vehicle.hphm, hpzl: vehicle.hpzl, ...detailsOf(vehicle) });
