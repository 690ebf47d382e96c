import { RoadDetail } from "../../../mobile/shared/model/RoadDetail";
import { SspRemoteService } from "../../../mobile/shared/SspRemoteService";
import { city, type Street } from "../../../platform/map/city/city";
import { handlers } from "../../area";

/** How many sections a search brings at most. */
const most = 50;

/** The streets through each point. */
const streetsAt = new Map<string, Street[]>();
for (const street of city.streets)
  for (const point of street.line.map(String)) streetsAt.set(point, [...(streetsAt.get(point) ?? []), street]);

/** The sections of all streets, from crossing to crossing: 会堂街东岭路至茶亭街. Lanes divide only lanes. */
const sections = [
  ...new Set(
    city.streets.flatMap(({ name, kind, line }) => {
      const crossed = line.flatMap((point) => {
        const others = streetsAt.get(String(point)) ?? [];
        const other = others.find((street) => street.name !== name && (kind === "lane" || street.kind !== "lane"));
        return other?.name ?? [];
      });
      const crossings = crossed.filter((street, i) => street !== crossed[i - 1]);
      return crossings.slice(1).map((next, i) => `${name}${crossings[i]}至${next}`);
    }),
  ),
].map((name, i) => RoadDetail.of({ id: BigInt(i + 1), code: String(i + 1).padStart(4, "0"), name }));

/** Those whose names have all parts of the text, wherever they stand; first those of the street that begins so. */
function findSections(text: string) {
  const [first = "", ...others] = new Set(text.toLowerCase().split(/\s+/));
  return sections
    .map((section) => ({ section, name: String(section.name).toLowerCase() }))
    .filter(({ name }) => [first, ...others].every((part) => name.includes(part)))
    .sort((one, other) => Number(other.name.startsWith(first)) - Number(one.name.startsWith(first)))
    .slice(0, most)
    .map(({ section }) => section);
}

export default handlers(SspRemoteService, {
  getRoadDetails(caller, { keyword, userId }) {
    caller.userNamed(userId);
    return findSections(keyword?.trim() ?? "");
  },
});
