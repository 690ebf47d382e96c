// Pictures of the papers that people copy a number from.
import "../../resources/kit/sheet.css";
import { html } from "lit-html";
import { type PictureName, picture } from "../../resources/picture";
import * as MPopinDialog from "./MPopinDialog";

/** The vehicle's identification number, of which forms want the end. */
export const showVehicleCode = () =>
  show("images/core/clsbdh.png", "车辆识别代码印在行驶证上，位于品牌型号的下方，请输入最后六位");

/** The archive number of a driving licence. */
export const showArchiveNumber = () =>
  show("images/core/dabh.png", "档案编号印在驾驶证副页上，位于姓名的下方，共十二位");

/** The number of a decision on a violation. */
export const showDecisionNumber = () => show("images/traff/jdsbh.png", "编号印在决定书右上方，共十五或十六位");

const show = (name: PictureName, text: string) =>
  MPopinDialog.show(text, html`<div class="ui-pad"><img class="wh100p" src=${picture(name)} alt=${text} /></div>`);
