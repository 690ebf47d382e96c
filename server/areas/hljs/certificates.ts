import { HljsImgData } from "../../../mobile/shared/model/HljsImgData";
import { forms } from "../../area";
import { keepFile } from "../../files";
import { keep } from "../../World";

/** The addresses of an owner's photos by his id: vehicle licence and driving licence. */
const certificatesOf = keep<Map<number, string[]>>("mirrorCertificates", () => new Map());

export default forms({
  [HljsImgData.path](caller, { UserId = "", Img1, Img2 }) {
    const { userId } = caller.userNamed(UserId);
    if (!Img1 || !Img2) return { code: "0001" };
    const photos = [Img1, Img2].map((photo) => keepFile(caller.world, photo));
    certificatesOf(caller.world).set(Number(userId), photos);
    return { code: "0000" };
  },
});
