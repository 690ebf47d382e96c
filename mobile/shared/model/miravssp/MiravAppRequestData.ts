import { integer, long, plainFlag, plainInteger, record, text } from "../../wire";

/** Asks for the mirror's snapshots, or deletes one. */
export class MiravAppRequestData extends record(
  "com.ketrel.mobile.shared.model.miravssp.MiravAppRequestData/3456459376",
  {
    aux: text,
    /** "yyyyMMddHHmmss"; snapshots before or after it are wanted. */
    baseTime: text,
    fetchNewer: plainFlag,
    /** The snapshot to delete. */
    imageId: text,
    /** The snapshots' category. */
    imageType: integer,
    /** 502 lists, 503 deletes. */
    requestType: plainInteger,
    userId: long,
  },
) {}
