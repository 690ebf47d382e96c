import { WfxwDetailInfo } from "./model/WfxwDetailInfo";
import { listOf, mapOf, method, service, text } from "./wire";

const rows = listOf(mapOf(text, text));
const violationsByKind = mapOf(text, listOf(WfxwDetailInfo));

/** What happens where and how often. Most methods take null first. */
export const AnalyseRemoteService = service("AnalyseRemoteService", "analyse", "CB8FEB9DEA9ABD589EC2991ACEDF9386", {
  /** City; answers "wfdz", "counts", "gpsCity". */
  queryGfwtAddress: method([text], rows),
  /** Null, kind of violation; answers "wfdz", "counts". */
  queryHighOccurAddress: method([text, text], rows),
  /** Null; answers "category", "counts". */
  queryHighOccurTimes: method([text], rows),
  /** Null, "酒驾" or "醉驾"; answers "dates" as "MM-dd", "counts". */
  queryJiuJiaStatistics: method([text, text], rows),
  /** Authority, violation and place, all as codes, "violation" or "surveil"; answers "category", "count". */
  queryWfxwCountByHphm: method([text, text, text, text], rows),
  /** Null, kind of violation, first row, last row; answers "wfxw", "wfnr", "wfjfs", "fkje_dut". */
  queryWfxwDetail: method([text, text, text, text], rows),
  /** Null, kind of violation; answers "explanation". */
  queryWfxwExplanation: method([text, text], rows),
  /** Null, plate number, plate type, registration date "yyyy-MM-dd" or null. */
  queryWfxwDetailByHphm: method([text, text, text, text], violationsByKind),
  /** Null, licence number. */
  queryWfxwDetailByJszh: method([text, text], violationsByKind),
});
