import { XcjlUploadRequest } from "../../../mobile/shared/model/XcjlUploadRequest";
import { dropWhenClosed } from "../../accounts";
import { forms } from "../../area";
import { deleteFile, keepFile } from "../../files";
import { onceAsLast } from "../../once";
import { keep, nextId, type World } from "../../World";
import { ownOrders } from "../hljs/orders";

interface Accident {
  id: number;
  userId: number | null;
  plate: string;
  time: string;
  /** Their addresses: towards the front, towards the rear, the damage. */
  photos: string[];
}

const accidentsOf = keep<Accident[]>("accidents", () => []);

const deletePhotos = (world: World, { photos }: Accident) => {
  for (const photo of photos) deleteFile(world, photo);
};

dropWhenClosed(accidentsOf, deletePhotos);

export default forms({
  [XcjlUploadRequest.path](caller, fields) {
    const { carNo: plate, phoneNo, uploadTime: time = "", pic1, pic2, pic3 } = fields;
    const { world } = caller;
    const { userId } = caller.userNamed(phoneNo ?? "");
    if (!plate || !pic1 || !pic2 || !pic3) return { code: "01" };
    // The service comes with the mirror
    if (!ownOrders(caller).length) return { code: "0", status: -2 };
    return onceAsLast(world, ["accident", userId, time], fields, (accept) => {
      const photos = [pic1, pic2, pic3].map((photo) => keepFile(world, photo));
      // A photo can have been replaced since then
      const first = accidentsOf(world).find((accident) => accident.userId === userId && accident.time === time);
      if (first) {
        deletePhotos(world, first);
        Object.assign(first, { plate, photos });
        return accept({ code: "0", status: first.id });
      }
      const id = nextId(world);
      accidentsOf(world).push({ id, userId, plate, time, photos });
      return accept({ code: "0", status: id });
    });
  },
});
