/*
 * Turns the app's form with its three photos into a parking report, or into a correction of the
 * one that still waits. The checks come before any photo is stored, so a refused form leaves no
 * files behind.
 */
import { SspUploadDataRequest } from "../../../mobile/shared/model/ssp/SspUploadDataRequest";
import { forms } from "../../area";
import { isPastTime, toTimeText } from "../../cityTime";
import { keepFile } from "../../files";
import { onceAsLast } from "../../once";
import { checkPace } from "../../pace";
import { findWaiting, isReported, newPhoto, receive } from "./reports";

export default forms({
  [SspUploadDataRequest.path](caller, fields) {
    const { hphm: plate, hpzl: kind, road, policecode, starttime: time = toTimeText(), time1, time2, time3 } = fields;
    const { world } = caller;
    const user = caller.userNamed(policecode ?? "");
    const { pic, pic2, pic3 } = fields;
    if (!plate || !kind || !road || !pic || !pic2 || !pic3 || !isPastTime(time)) return { code: "01" };
    const times = [time1, time2, time3];
    return onceAsLast(world, ["parking", user.userId, ...times], fields, (accept) => {
      const first = findWaiting(world, user, times);
      // The report being corrected is passed along, or it would count as a duplicate of its own
      // correction.
      if (isReported(world, { plate, kind, time }, first)) return { code: "0", status: -700 };
      checkPace(caller, "parking reports");
      // Each photo keeps the time with its number, by which a later correction finds this report.
      const photos = [pic, pic2, pic3].map((photo, i) => newPhoto(keepFile(world, photo), times[i]));
      receive(world, user, { plate, kind, road, time, photos }, first);
      return accept({ code: "0", status: 0 });
    });
  },
});
