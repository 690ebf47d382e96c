import { transport } from "../../../settings.json";
import * as Md5 from "../core/Md5";
import * as MyFactoryImpl from "../core/MyFactoryImpl";
import { getServerUrl } from "../core/util/FieldCheck";

/** The serial of the violation whose photo shall be seen. */
export const photographed = MyFactoryImpl.slot<string>("photographed", "untilHome");

/** Where the server has the photo that a camera took of a violation. It gives it to nobody who doesn't know the secret. */
export function scenePhotoAddress(serial: string) {
  const signature = Md5.hex(serial + transport.violationPhotoConstant);
  return getServerUrl(`traff/surveilimage?xh=${encodeURIComponent(serial)}&qm=${signature}`);
}
