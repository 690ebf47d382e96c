// Who has had an accident or a breakdown: the police have place and plate before somebody takes the call.
import type { UploadAccidentRequest } from "../../../mobile/shared/model/UploadAccidentRequest";
import { RoadRemoteService } from "../../../mobile/shared/RoadRemoteService";
import { city } from "../../../platform/map/city/city";
import { handlers } from "../../area";
import type { Caller } from "../../Caller";
import { checkPace } from "../../pace";
import { keep, type World } from "../../World";

export interface HelpCall {
  kind: "Accident" | "Breakdown";
  time: Date;
  report: UploadAccidentRequest;
}

/** The newest last. */
export const helpCallsOf = keep<HelpCall[]>("helpCalls", () => []);

/** Where the police send somebody with a tow truck. */
export const rescueNumbersOf = keep<Map<"current", string>>("rescueNumber", () => {
  const office = city.places.find(({ name }) => name === "交警支队");
  return new Map([["current", office?.tel ?? ""]]);
});
export const rescueNumberOf = (world: World) => rescueNumbersOf(world).get("current") ?? "";

function take(caller: Caller, kind: HelpCall["kind"], report: UploadAccidentRequest | null) {
  // For a guest, `account` fails
  if (!caller.account || !report) return;
  checkPace(caller, "help calls");
  helpCallsOf(caller.world).push({ kind, time: new Date(), report });
}

export default handlers(RoadRemoteService, {
  uploadAccident: (caller, report) => take(caller, "Accident", report),
  uploadRoadRescue: (caller, report) => take(caller, "Breakdown", report),
  getRoadRescuePhoneNo: ({ world }) => rescueNumberOf(world),
});
