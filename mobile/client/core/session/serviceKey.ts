import { orgName } from "../MobileConstants";
import { getCurrentCity } from "./city";
import { user } from "./user";

/** What a record belongs to that a service keeps for the user in the current city; null unless all three are there. */
export function serviceKey(service: string) {
  const city = getCurrentCity();
  if (!city?.trim() || !service.trim() || !user) return null;
  return { appSource: orgName, city, type: service, userId: String(user.userId) };
}
