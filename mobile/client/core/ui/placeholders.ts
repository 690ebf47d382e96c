import "../../resources/kit/frame.css";
import { html, nothing } from "lit-html";
import { weakNetworkText } from "../MobileConstants";
import * as MyPhoneHandlerManager from "../MyPhoneHandlerManager";
import * as Toast from "./Toast";

/** Stands where a list has nothing to show; below it, what the user can do about that. */
export const noDataPanel = (text: unknown, below: unknown = nothing) => html`
  <div class="notService">
    <div class="noService_image"></div>
    <div class="noService_text">${text}</div>
    ${below}
  </div>`;

/** Stands in the place of a page or a part of it that could not be brought, with the way to try again. */
export function networkFailurePanel(retry: () => void, text = weakNetworkText) {
  const tap = () => {
    // Without a network the same panel comes back at once: the toast answers the tap
    if (!MyPhoneHandlerManager.isOnline) Toast.show("网络不给力", 3000);
    retry();
  };
  return html`
    <div class="notService" role="alert">
      <div class="ui-offline_image"></div>
      <div class="noService_text">${text}</div>
      <button type="button" class="ui-button ui-button_plain" @click=${tap}>重试</button>
    </div>`;
}
