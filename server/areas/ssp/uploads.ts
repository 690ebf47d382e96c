import { SspUploadDataRequest } from "../../../mobile/shared/model/ssp/SspUploadDataRequest";
import { forms } from "../../area";
import { toTimeText } from "../../cityTime";
import { keepFile } from "../../files";
import { isReportedToday, newPhoto, receive } from "./reports";

export default forms({
  [SspUploadDataRequest.path](caller, { hphm: plate, hpzl: kind, road, policecode, starttime, ...fields }) {
    const { world } = caller;
    const user = caller.userNamed(policecode ?? "");
    const { pic, pic2, pic3 } = fields;
    if (!plate || !kind || !road || !pic || !pic2 || !pic3) return { code: "01" };
    if (isReportedToday(world, plate, kind)) return { code: "0", status: -700 };
    const photos = [pic, pic2, pic3].map((photo) => newPhoto(keepFile(world, photo)));
    receive(world, user, { plate, kind, road, time: starttime ?? toTimeText(), photos });
    return { code: "0", status: 0 };
  },
});
