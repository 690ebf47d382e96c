import { ImgType } from "../_enum/ImgType";

/** Form with the certificate photos of a mirror's owner: vehicle licence and driving licence. */
export class HljsImgData {
  static readonly path = "Hljs/uploadData";

  UserId: string | null = null;
  ImgType1: string | null = ImgType.行驶证证正副页;
  Img1: string | null = null;
  ImgType2: string | null = ImgType.驾驶证正副业;
  Img2: string | null = null;
}
