import "../../resources/kit/list.css";
import { html } from "lit-html";

/** Stands where a list has nothing to show. */
export const noDataPanel = (text: string) => html`
  <div class="notService">
    <div class="noService_image"></div>
    <div class="noService_text">${text}</div>
  </div>`;

/** Stands where the network failed to bring something. */
export const networkFailurePanel = () => noDataPanel("网络不给力!");
