// What the older lists of violations are about: any vehicle, or a driving licence. Whoever opens one leaves it here.
import type { JszRequest } from "../../shared/model/JszRequest";
import type { JszResponse } from "../../shared/model/JszResponse";
import type { QuerySurveilRequest } from "../../shared/model/QuerySurveilRequest";
import type { QuerySurveilResponse } from "../../shared/model/QuerySurveilResponse";
import type { TraffRecord } from "../../shared/model/TraffRecord";
import { goTo, slot } from "../core/MyFactoryImpl";
import { TraffPlace } from "../core/places";
import type { LeftList } from "../core/ui/PagedList";

/** The vehicle that was asked about last; the forms begin with it, too. */
export const listedVehicle = slot<QuerySurveilRequest>("listedVehicle", "untilHome");

/** What the server has just found for it; the list shows that once, and then asks itself. */
export const listedAnswer = slot<QuerySurveilResponse>("listedAnswer", "untilHome");

/** The user wants to add one, so the form begins empty. */
export const addsVehicle = slot<true>("addsVehicle", "untilHome");

/** A driving licence that the user has named as his own. */
interface NamedLicence {
  request: JszRequest;
  /** What the register knows of it. */
  answer?: JszResponse;
  /** The cards that it may pay with, where nothing else ties it to the user. */
  provedCards?: readonly string[];
}

/** The licence whose violations are listed, and which takes those of a camera. */
export const namedLicence = slot<NamedLicence>("namedLicence", "untilHome");

/** The driving licence that a fine is paid with, where the user was asked for one. */
export const payingLicence = slot<JszResponse>("payingLicence", "untilHome");

/** A violation that the user has opened in one of the lists. */
export interface OpenedViolation {
  violation: TraffRecord;
  /** An officer has decided on it: only money is owed, and there is no photo. */
  isDecided: boolean;
  /** Where he has found it. The end of the payment leads back there. */
  list: TraffPlace;
}

/** The violation that he wants to handle. */
export const openedViolation = slot<OpenedViolation>("openedViolation", "untilHome");

/** A list as the user left it, to come back to it. */
export interface LeftViolations {
  rows: LeftList<TraffRecord>;
  opened: TraffRecord | undefined;
  tab: string | undefined;
  /** How far each tab was scrolled. */
  tops: Map<string, number>;
}

export const leftOfVehicle = slot<LeftViolations>("leftOfVehicle");
export const leftOfLicence = slot<LeftViolations>("leftOfLicence");

/** Has the lists ask anew when the user comes back to them. */
export function forgetLeft() {
  leftOfVehicle.take();
  leftOfLicence.take();
}

/** Opens the violations of a vehicle. Without an answer the list asks for them. */
export function listVehicle(request: QuerySurveilRequest, answer?: QuerySurveilResponse) {
  forgetLeft();
  listedVehicle.put(request);
  listedAnswer.take();
  if (answer) listedAnswer.put(answer);
  goTo(new TraffPlace("SetupSurveilListView"));
}

/** Opens the violations that were decided against the holder of a licence. */
export function listLicence(request: JszRequest, answer?: JszResponse) {
  forgetLeft();
  request.jszFlow = "jsz";
  namedLicence.put({ request, ...(answer && { answer }) });
  goTo(new TraffPlace("SetupViolationListView"));
}
