import "../../resources/kit/list.css";
import { html } from "lit-html";
import { picture } from "../../resources/picture";
import * as MySession from "../MySession";

/** The user's picture, or the one for others and for all who have none. */
export function portrait(isOwn = true) {
  const headPic = isOwn && MySession.user?.headPic;
  const address = headPic ? `data:image/jpeg;base64,${headPic}` : picture("images/2.0/other/mrtouxiang.png");
  return html`<img class="ui-avatar" src=${address} alt="" />`;
}
