import { AppEnum } from "../mobile/shared/_enum/AppEnum";
import { edition } from "../settings.json";

const isOwn = ({ regionCode }: { regionCode: string }) => regionCode === edition.regionCode;

/** The cities with an edition of the app, the own one first. */
export const cities = AppEnum.values
  .filter(({ regionCode }) => Number(regionCode) > 0)
  .sort((one, other) => Number(isOwn(other)) - Number(isOwn(one)));

const byName = new Map(
  cities.flatMap((city) => [city.city, city.city.replace(/市$/, ""), city.regionCode].map((name) => [name, city])),
);

/** The app names a city with or without "市", or by its region code. */
export const findCity = (text: string | null) => byName.get(text ?? "");

export const isOwnCity = (text: string | null) => findCity(text)?.regionCode === edition.regionCode;

/** What plates begin with: in the own province, and in the next one. */
export const platePrefixes = {
  own: Object.values(edition.platePrefixes),
  neighbours: ["临A", "临C", "临F", "临J"],
};
