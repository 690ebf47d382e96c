// What residents report of the roads. Everybody in the district sees it at once.
import { UploadType } from "../../../mobile/shared/_enum/UploadType";
import { UploadRequest } from "../../../mobile/shared/model/UploadRequest";
import { forms } from "../../area";
import { deleteFile, keepFile } from "../../files";
import { onceAsLast } from "../../once";
import { checkPace } from "../../pace";
import type { World } from "../../World";
import { publish, roadEventsOf } from "./events";
import { earnWithReport } from "./experience";

const SHOWN = 3_600_000; // milliseconds

/** What a phone records depends on its maker. */
function keepSound(world: World, sound: string) {
  const start = Buffer.from(sound.slice(0, 8), "base64").toString("latin1");
  return keepFile(world, sound, start.startsWith("RIFF") ? "wav" : start.startsWith("#!AMR") ? "amr" : "mp3");
}

export default forms({
  [UploadRequest.path](caller, fields) {
    const { world, loggedIn } = caller;
    const { type, name = null, eventtime = null, eventcontent = null, lng, lat, picture } = fields;
    const kind = UploadType.getByCode(Number(type || Number.NaN));
    const isVoice = kind === UploadType.语音;
    const isProven = Boolean(picture) || (!isVoice && kind !== UploadType.违停);
    if (!kind || !isProven || !Number(lng) || !Number(lat)) return { code: "01" };
    const point = `${Number(lng)},${Number(lat)}`;
    const report = JSON.stringify([loggedIn?.user.userId, type, eventtime, point]);
    return onceAsLast(world, ["road", report], { picture }, (accept) => {
      checkPace(caller, "road reports");
      const file = picture && (isVoice ? keepSound(world, picture) : keepFile(world, picture));
      const picids = file ? [file.replace("files/", "")] : [];
      // Another photo was taken while the first was on its way; without one, that stays. Guests can't prove that it was theirs
      const first = loggedIn && roadEventsOf(world).find((event) => event.report === report);
      if (first) {
        if (file) for (const id of first.event.picids ?? []) deleteFile(world, id);
        if (file) first.event.picids = picids;
        return accept({ code: "0", exp: 0 });
      }
      const times = { startTime: new Date(), endTime: new Date(Date.now() + SHOWN) };
      publish(world, { type: kind.code, eventName: name, eventContent: eventcontent, point, picids, ...times }, report);
      return accept({ code: "0", exp: loggedIn ? earnWithReport(world, loggedIn.user) : 0 });
    });
  },
});
