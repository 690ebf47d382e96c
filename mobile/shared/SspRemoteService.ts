import { RoadDetail } from "./model/RoadDetail";
import { RoadRequestData } from "./model/RoadRequestData";
import { Ssprecord } from "./model/ssp/Ssprecord";
import { decimal, listOf, method, one, plainInteger, service, text } from "./wire";

/** Photos of violations that people report. */
export const SspRemoteService = service("SspRemoteService", "ssp", "DFC77AE768A09A87971A1582358CAECD", {
  /** Search, region code of the city. */
  getRoadDetails: method([one(RoadRequestData), text], listOf(RoadDetail)),
  /** Region code of the city; answers the address below which its photos lie. */
  getSspRequestUrl: method([text], text),
  /** User id, number of reports, region code of the city, phone number. */
  getSsprecord: method([decimal, plainInteger, text, text], listOf(Ssprecord)),
});
