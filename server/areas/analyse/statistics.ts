import { AnalyseRemoteService } from "../../../mobile/shared/AnalyseRemoteService";
import { handlers } from "../../area";
import type { World } from "../../World";
import { offences } from "../traff/offences.json";
import { drinkingDays, recentCases } from "./cases";

const toRow = (values: Record<string, string | number>) =>
  new Map(Object.entries(values).map(([name, value]) => [name, String(value)]));

const kindOf = (code: string) => offences.find((offence) => offence.code === code)?.kind ?? "";

/** How often something was seen, by its kind or its place; the most frequent first. */
function countBy(cases: ReturnType<typeof recentCases>, name: (one: { code: string; at: string }) => string) {
  const counts = new Map<string, number>();
  for (const one of cases) counts.set(name(one), one.times + (counts.get(name(one)) ?? 0));
  return [...counts].sort(([, one], [, other]) => other - one);
}

const casesOf = (world: World, kind: string | null) => recentCases(world).filter(({ code }) => kindOf(code) === kind);

export default handlers(AnalyseRemoteService, {
  queryHighOccurTimes: ({ world }) =>
    countBy(recentCases(world), ({ code }) => kindOf(code))
      .slice(0, 20)
      .map(([category, counts]) => toRow({ category, counts })),

  queryHighOccurAddress: ({ world }, _, kind) =>
    countBy(casesOf(world, kind), ({ at }) => at)
      .slice(0, 20)
      .map(([wfdz, counts]) => toRow({ wfdz, counts })),

  /** The seven days before this Monday, without those on which nobody was found. */
  queryJiuJiaStatistics: (_, _first, kind) =>
    (kind === "酒驾" || kind === "醉驾" ? drinkingDays(kind) : [])
      .filter(({ week, count }) => week === -1 && count)
      .map(({ day, count }) => toRow({ dates: day.slice(5), counts: count })),

  /** The offences of a kind; the first row is number 1. */
  queryWfxwDetail: (_, _first, kind, from, to) =>
    offences
      .filter((offence) => offence.kind === kind)
      .slice(Number(from) - 1, Number(to))
      .map(({ code, text, points, fine }) => toRow({ wfxw: code, wfnr: text, wfjfs: points, fkje_dut: fine })),
});
