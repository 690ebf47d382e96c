// What residents report of the roads. Everybody in the district sees it at once.
import { UploadType } from "../../../mobile/shared/_enum/UploadType";
import type { EventPointReleaseInfo } from "../../../mobile/shared/model/EventPointReleaseInfo";
import { UploadRequest } from "../../../mobile/shared/model/UploadRequest";
import { forms } from "../../area";
import { deleteFile, keepFile } from "../../files";
import { onceAsLast } from "../../once";
import { checkPace } from "../../pace";
import type { World } from "../../World";
import { publish, roadEventsOf } from "./events";
import { earnWithReport } from "./experience";

const SHOWN = 3_600_000; // milliseconds

/** A parked car is proven by its photo, and what somebody says is in the sound. */
const withContent: readonly UploadType[] = [UploadType.违停, UploadType.语音];

/** Keeps the photo or the sound. Answers its id. */
function keepContent(world: World, kind: UploadType, content: string) {
  const file = kind === UploadType.语音 ? keepSound(world, content) : keepFile(world, content);
  return file.replace("files/", "");
}

/** What a phone records depends on its maker. */
function keepSound(world: World, sound: string) {
  const start = Buffer.from(sound.slice(0, 8), "base64").toString("latin1");
  return keepFile(world, sound, start.startsWith("RIFF") ? "wav" : start.startsWith("#!AMR") ? "amr" : "mp3");
}

/** The user has taken another photo while the first was on its way. */
function replaceContent(world: World, event: EventPointReleaseInfo, id: string) {
  for (const former of event.picids ?? []) deleteFile(world, former);
  event.picids = [id];
}

export default forms({
  [UploadRequest.path](caller, fields) {
    const { world, loggedIn } = caller;
    const { type, name = null, eventtime = null, eventcontent = null, lng, lat, picture } = fields;
    const kind = UploadType.getByCode(Number(type || Number.NaN));
    if (!kind || !Number(lng) || !Number(lat)) return { code: "01" };
    if (!picture && withContent.includes(kind)) return { code: "01" };
    const point = `${Number(lng)},${Number(lat)}`;
    const report = JSON.stringify([loggedIn?.user.userId, type, eventtime, point]);
    return onceAsLast(world, ["road", report], { picture }, (accept) => {
      checkPace(caller, "road reports");
      const id = picture ? keepContent(world, kind, picture) : undefined;
      // Guests can't prove that the first was theirs
      const first = loggedIn ? roadEventsOf(world).find((event) => event.report === report) : undefined;
      if (first) {
        if (id) replaceContent(world, first.event, id);
        return accept({ code: "0", exp: 0 });
      }
      const times = { startTime: new Date(), endTime: new Date(Date.now() + SHOWN) };
      const picids = id ? [id] : [];
      publish(world, { type: kind.code, eventName: name, eventContent: eventcontent, point, picids, ...times }, report);
      return accept({ code: "0", exp: loggedIn ? earnWithReport(world, loggedIn.user) : 0 });
    });
  },
});
