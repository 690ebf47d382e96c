import { createHash } from "node:crypto";
import { AdviseComment } from "../../mobile/shared/model/AdviseComment";
import { UadviseComment } from "../../mobile/shared/model/UadviseComment";
import { UCardInfo } from "../../mobile/shared/model/UCardInfo";
import { UserStatus } from "../../mobile/shared/model/UserStatus";
import { city } from "../../platform/map/city/city";
import { edition } from "../../settings.json";
import { addAccount } from "../accounts";
import { fromTimeText, past, toDayText, todayAt } from "../cityTime";
import { send } from "../messages";
import { createLicence, createVehicle, findVehicle, toSaved } from "../register";
import { nextId, type Vehicle, type World } from "../World";
import { createNews } from "./news";
import { licenceNotice, violationNotice } from "./notices";
import { type Person, password, people, vehicles } from "./people";
import { createViolations } from "./violations";

const digest = createHash("md5").update(password).digest("hex").toUpperCase();

/** The city on its first day. */
export function createWorld(): World {
  const world: World = {
    lastId: 1000,
    accounts: [],
    logins: new Map(),
    codes: new Map(),
    vehicles: vehicles.map(({ age, inspection, ...values }) =>
      createVehicle(age, inspection, { hpzl: "02", ...values }),
    ),
    licences: [],
    violations: createViolations(),
    advises: [],
    replies: [],
    news: createNews(),
  };
  for (const person of people) settle(world, person);
  return world;
}

function settle(world: World, person: Person) {
  const { name, phoneNo, status = UserStatus.已激活, licence, noCurrentVehicle, cards = [], question } = person;
  const vehicles = (person.vehicles ?? []).map((hphm) =>
    toSaved(world, findVehicle(world, { hphm, hpzl: "02" }) as Vehicle),
  );
  const { user } = addAccount(world, phoneNo, digest, {
    userName: name,
    city: city.name,
    status,
    jszh: licence?.jszh ?? null,
    dabh: licence?.dabh ?? null,
    vehicles,
    currentVehicle: (!noCurrentVehicle && vehicles[0]) || null,
    cardInfos: cards.map((card) =>
      UCardInfo.of({ ...card, id: nextId(world), bankNote: "储蓄卡", holderJszh: licence?.jszh ?? null }),
    ),
  });

  if (licence) {
    const { jszh: sfzmhm, dabh, age, points: ljjf } = licence;
    const jsz = createLicence(age, { sfzmhm, dabh, ljjf, xm: name, dh: phoneNo });
    world.licences.push(jsz);
    if (String(jsz.yxqz) < toDayText(90)) send(world, user, licenceNotice, past(3, "09:00"));
  }
  for (const [index, { hphm }] of vehicles.entries()) {
    const newest = world.violations.find((violation) => violation.hphm === hphm);
    if (newest) send(world, user, violationNotice(newest), index ? past(1, "18:20") : todayAt("07:42"));
  }
  if (question) ask(world, user.userId, question);
}

function ask(world: World, userId: number | null, { text, reply }: NonNullable<Person["question"]>) {
  const adviseId = nextId(world);
  const values = { adviseId, showStatus: 1, status: 2 };
  const asked = { adviseText: text, adviseTime: fromTimeText(past(2, "19:05")), serviceType: "clwz" };
  const answered = { commentText: reply, operatTime: fromTimeText(past(1, "08:31")) };
  world.advises.push(UadviseComment.of({ ...values, ...asked, userId, source: edition.orgName }));
  world.replies.push(AdviseComment.of({ ...values, ...answered, commentId: nextId(world), username: edition.orgName }));
}
