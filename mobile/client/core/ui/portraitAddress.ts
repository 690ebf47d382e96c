import { picture } from "../../resources/picture";
import * as MySession from "../MySession";

/** The address of the user's own photo, if he has one. */
export function ownPhoto() {
  const headPic = MySession.user?.headPic?.trim();
  return headPic && `data:image/jpeg;base64,${headPic}`;
}

/** The address of the user's picture, or of the one for others and for all who have none. */
export const portraitAddress = (isOwn = true) => (isOwn && ownPhoto()) || picture("images/2.0/other/mrtouxiang.png");
