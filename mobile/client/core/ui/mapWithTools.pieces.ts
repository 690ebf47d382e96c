import { html } from "lit-html";
import { picture } from "../../resources/picture";
import { GeolocationControl } from "./GeolocationControl";
import * as NavigationZoomControls from "./NavigationZoomControls";

const locate = new GeolocationControl(() => {});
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

export default {
  "Buttons over a map": (update: () => void) => html`<div class="ui-map">${tools(update)}</div>`,
};
