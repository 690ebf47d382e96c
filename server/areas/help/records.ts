// What the city's records say to a question, so that nobody has to wait for an officer.
import type { UUser } from "../../../mobile/shared/model/UUser";
import { edition } from "../../../settings.json";
import { toDayText, toMonthDay } from "../../cityTime";
import { findLicence } from "../../register";
import type { World } from "../../World";
import { violationsOf } from "../traff/violations";
import { restrictionsOn } from "../xxgz/restrictions";

function tellFines(world: World, { currentVehicle }: UUser) {
  const plate = currentVehicle?.hphm;
  if (!plate) return;
  const open = violationsOf(world).filter(({ hphm }) => hphm === plate);
  const newest = open.reduce((last, one) => (String(one.wfsj) > String(last?.wfsj ?? "") ? one : last), open[0]);
  if (!newest) return `您好，您的车辆${plate}没有未处理的违法，请继续保持！`;
  const sum = (field: "fkje" | "wfjfs") => open.reduce((sum, violation) => sum + Number(violation[field]), 0);
  return `您好，您的车辆${plate}有${open.length}笔未处理的违法，罚款共${sum("fkje") / 100}元，记${sum("wfjfs")}分。最近一笔在${newest.wfdz}。点“违法查询”就能办理。`;
}

function tellPoints(world: World, user: UUser) {
  const licence = findLicence(world, user);
  if (!licence) return;
  const points = Number(licence.ljjf);
  if (!points) return "您好，您本周期没有记分，还有完整的12分。真了不起！";
  // The points are cleared on the day of the year on which the licence was first issued
  const date = toMonthDay(String(licence.cclzrq));
  return `您好，您本周期已记${points}分，还剩${Math.max(0, 12 - points)}分，${date}清零。请小心驾驶。`;
}

function tellRestrictions(world: World, { currentVehicle }: UUser, question: string) {
  const plate = currentVehicle?.hphm;
  const digit = /\d(?=\D*$)/.exec(plate ?? "")?.[0];
  if (!digit) return;
  const day = toDayText(question.includes("后天") ? 2 : question.includes("明天") ? 1 : 0);
  const [byDigit = ""] = restrictionsOn(world, day, edition.cityName);
  const { prohibits, detouradvice } = JSON.parse(byDigit)[digit] as Record<string, string[] | null>;
  const date = toMonthDay(day);
  if (!prohibits?.length) return `您好，${date}您的车辆${plate}不受单双号限制，可以放心出门。`;
  const [, hours = ""] = prohibits[0]?.split("$") ?? [];
  // Works close a bridge at other hours
  const bridges = prohibits.flatMap((text) => (text.endsWith(`$${hours}`) ? text.split("$")[0] : [])).join("、");
  const detour = detouradvice?.[0]?.replace("请绕行", "");
  return `您好，${date}${hours}，您的车辆${plate}不能通过${bridges}${detour ? `，过江请走${detour}` : ""}。`;
}

/** By service, what a question is about, and who knows the answer. */
const known = {
  clwz: { words: /罚款|罚多少|违法|违章|缴款|交钱/, tell: tellFines },
  jszxx: { words: /几分|记分|扣分|剩|清零|清分/, tell: tellPoints },
  xxgz_close: { words: /限行|限号|单号|双号|过桥|过江|Oskelbrug|Hennetbrug/i, tell: tellRestrictions },
};

/** The answer to a question about fines, points or restrictions; none where an officer has to look at it. */
export function answerFromRecords(world: World, user: UUser, service: string, question: string) {
  const own = Object.entries(known).find(([key]) => key === service)?.[1];
  if (!own) return;
  // On the page of fines somebody may ask for his points
  const asked = [own, ...Object.values(known)].find(({ words }) => words.test(question));
  return asked?.tell(world, user, question);
}
