import { createHash } from "node:crypto";
import { city } from "../platform/map/city/city";
import { people } from "./people";

const givenNames = people.map(({ name }) => name.slice(1));

/** Made of the sample people's, and nobody's among them. */
const names = people
  .flatMap(({ name: [family] }) =>
    givenNames.flatMap(([first]) => givenNames.map((given) => `${family}${first}${given.at(-1)}`)),
  )
  .filter((name) => !people.some((person) => person.name === name));

const streets = city.streets.filter(({ numbers }) => numbers);

/** Name and address of a driver whom nobody has described: always the same ones for the same user or licence's number. */
export function inventDriver(who: number | string | null) {
  const seed = createHash("md5").update(String(who)).digest();
  const pick = <T>(list: readonly T[], at: number) => list[seed.readUInt32BE(at) % list.length] as T;
  const { name, numbers = 1 } = pick(streets, 4);
  return { xm: pick(names, 0), zsxxdz: `${city.name}${name}${1 + (seed.readUInt32BE(8) % numbers)}号` };
}
