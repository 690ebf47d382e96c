import { html } from "lit-html";
import { picture } from "../../resources/picture";
import { GeolocationControl } from "./GeolocationControl";
import { mapCard } from "./mapCard";
import * as NavigationZoomControls from "./NavigationZoomControls";

const locate = new GeolocationControl({ timeout: 3000, onSuccess() {}, onFailure() {} });
let isOpen = true;

const tools = (update: () => void) => html`
  <div class="ui-maptools">
    <button type="button" aria-expanded=${isOpen}
      @click=${() => {
        isOpen = !isOpen;
        update();
      }}>
      <img src=${picture("images/2.0/lsh/xsh.png")} width="24" height="24" alt="" /><span>显示</span>
    </button>
    <button type="button"><img src=${picture("images/2.0/lsh/shangbao.png")} width="24" height="24" alt="" /><span>上报路况</span></button>
    ${locate.element}${NavigationZoomControls.template({ zoomIn() {}, zoomOut() {} })}
  </div>`;

const outlets = html`
  <div class="ui-group">
    <button type="button" class="ui-row"><span>南汀政务大厅<span class="ui-sub">南汀大道960号</span></span><span class="ui-row_value">1.2公里</span></button>
    <button type="button" class="ui-row"><span>滨江东路交警大队车辆管理服务站<span class="ui-sub">滨江东路18号二楼</span></span><span class="ui-row_value">2.6公里</span></button>
    <button type="button" class="ui-row"><span>云桥路服务点<span class="ui-sub">云桥路3号</span></span><span class="ui-row_value">3.1公里</span></button>
  </div>`;

export default {
  "Buttons over a map": (update: () => void) => html`<div class="ui-map">${tools(update)}</div>`,
  "A card over a map; draw it up": () => html`<div class="ui-map">${mapCard("网点", outlets)}</div>`,
};
