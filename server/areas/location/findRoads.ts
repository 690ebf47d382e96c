import { RoadLineInfo } from "../../../mobile/shared/model/RoadLineInfo";
import { packRoad, type RoadDrawing } from "../../../mobile/shared/roadDrawing";
import { speedColor } from "../../../mobile/shared/SharedUtil";
import { findDistrict } from "../../../platform/map/city/addresses";
import { city, type Position } from "../../../platform/map/city/city";
import { inMetres, placeAt } from "../../../platform/map/city/geometry";
import { type Block, speeds } from "../../../platform/map/city/speeds";

const SLOW = 22; // km/h; faster roads need no sign
const ARROWS = 400; // metres from one to the next
const SHORT = 80; // metres; no arrow fits there

const toPoint = ([lng, lat]: Position) => ({ lng, lat });

function draw(blocks: Block[]): RoadDrawing {
  const measured = blocks.map((block) => ({ ...block, length: inMetres(block.line).length }));
  return {
    lines: measured.map(({ line, speed }) => ({ path: line.map(toPoint), color: speedColor(speed) })),
    arrows: measured
      .filter(({ length }) => length > SHORT)
      .flatMap(({ line, length }) => {
        const count = Math.ceil(length / ARROWS);
        return Array.from({ length: count }, (_, i) => {
          const { position, heading } = placeAt(line, (length * (i + 0.5)) / count);
          return { point: toPoint(position), angle: Math.round(heading) };
        });
      }),
    signs: measured
      .filter(({ speed }) => speed <= SLOW)
      .map(({ line, speed, length }) => ({
        point: toPoint(placeAt(line, length / 2).position),
        text: String(speed),
        color: speedColor(speed),
      })),
  };
}

const districtOf = ({ line }: Block) => findDistrict(placeAt(line, inMetres(line).length / 2).position)?.name ?? null;

function groupBy(blocks: Block[], keyOf: (block: Block) => string | null) {
  const groups = new Map<string | null, Block[]>();
  for (const block of blocks) {
    const key = keyOf(block);
    groups.set(key, [...(groups.get(key) ?? []), block]);
  }
  return [...groups];
}

/** The roads of each district. The slowest come first: where signs are close, the phone shows the first. */
export function findRoads(hour: number) {
  const blocks = speeds(hour).toSorted((a, b) => a.speed - b.speed);
  return new Map(
    groupBy(blocks, districtOf).map(([district, blocks]) => [
      district,
      groupBy(blocks, ({ street }) => street).map(([linename, blocks]) =>
        RoadLineInfo.of({ province: city.province, city: city.name, district, linename, ...packRoad(draw(blocks)) }),
      ),
    ]),
  );
}
