import { XcjlUploadRequest } from "../../../mobile/shared/model/XcjlUploadRequest";
import { forms } from "../../area";
import { keepFile } from "../../files";
import { once } from "../../once";
import { keep, nextId } from "../../World";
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

export default forms({
  [XcjlUploadRequest.path](caller, { carNo: plate, phoneNo, uploadTime: time = "", pic1, pic2, pic3 }) {
    const { world } = caller;
    const { userId } = caller.userNamed(phoneNo ?? "");
    if (!plate || !pic1 || !pic2 || !pic3) return { code: "01" };
    // The service comes with the mirror
    if (!ownOrders(caller).length) return { code: "0", status: -2 };
    return once(world, ["accident", userId, plate, time], (accept) => {
      const id = nextId(world);
      const photos = [pic1, pic2, pic3].map((photo) => keepFile(world, photo));
      accidentsOf(world).push({ id, userId, plate, time, photos });
      return accept({ code: "0", status: id });
    });
  },
});
