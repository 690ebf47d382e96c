import { DrivingRecordInfoNew } from "./model/DrivingRecordInfoNew";
import { MiravAppRequestData } from "./model/miravssp/MiravAppRequestData";
import { SspImage } from "./model/miravssp/SspImage";
import { integer, listOf, method, one, service, text } from "./wire";

/** What the mirror recorded. */
export const XcjlRemoteService = service("XcjlRemoteService", "xcjl", "8B0310CA2DF20696476488CFBB972551", {
  /** User id, phone number, plate number. */
  fetchRecordInfo1: method([integer, text, text], listOf(DrivingRecordInfoNew)),
  /** `sourceType` and id of the recording. */
  getVideoDownUrl: method([integer, integer], text),
  /** Id of the recording; answers 0 when it was deleted. */
  delVideo: method([integer], integer),
  getUserMiravSspImage: method([one(MiravAppRequestData)], listOf(SspImage)),
  delUserMiravSspImage: method([one(MiravAppRequestData)]),
});
