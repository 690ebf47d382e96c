// What residents want to hear of.
import type { UUser } from "../mobile/shared/model/UUser";
import type { Notice } from "./messages";

/** The app's older switches name the kinds without this ending; both count. */
const withoutEnding = (type: string | null) => type?.replace(/_QEJJ$/, "");

/** Whether a notice goes out: unless the user has switched off its kind, for all or for the vehicle that it is about. */
export function isWanted({ pushTypes, cars }: UUser, { type, hphm }: Pick<Notice, "type" | "hphm">) {
  const about = [0, null, ...cars.filter((car) => car.hphm === hphm).map(({ id }) => id)];
  return !pushTypes?.some(
    ({ PushTypeId, InfoId, Status }) =>
      Status === 1 && about.includes(InfoId) && withoutEnding(PushTypeId) === withoutEnding(type),
  );
}
