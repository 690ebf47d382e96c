import { HljsImgData } from "../../../mobile/shared/model/HljsImgData";
import type { UUser } from "../../../mobile/shared/model/UUser";
import { whenClosed } from "../../accounts";
import { forms } from "../../area";
import { deleteFile, keepFile } from "../../files";
import { keep, type World } from "../../World";

/** The addresses of an owner's photos by his id: vehicle licence and driving licence. */
const certificatesOf = keep<Map<number, string[]>>("mirrorCertificates", () => new Map());

function drop(world: World, { userId }: Pick<UUser, "userId">) {
  for (const photo of certificatesOf(world).get(Number(userId)) ?? []) deleteFile(world, photo);
  certificatesOf(world).delete(Number(userId));
}

whenClosed(drop);

export default forms({
  [HljsImgData.path](caller, { UserId = "", Img1, Img2 }) {
    const user = caller.userNamed(UserId);
    if (!Img1 || !Img2) return { code: "0001" };
    const photos = [Img1, Img2].map((photo) => keepFile(caller.world, photo));
    drop(caller.world, user);
    certificatesOf(caller.world).set(Number(user.userId), photos);
    return { code: "0000" };
  },
});
