import "./insurance.css";
import "../resources/kit/list.css";
import { html, nothing } from "lit-html";
import type { Insureuser } from "../../shared/model/insurance/Insureuser";
import { InsurancePlace } from "../core/places";
import type { PhoneView } from "../core/ui/PhoneView";
import { portraitAddress } from "../core/ui/portraitAddress";
import { picture } from "../resources/picture";
import { chosenManager, writer } from "./insuranceSlots";

export const portrait = ({ headMediapath }: Insureuser) =>
  html`<img class="insure_portrait" src=${headMediapath || portraitAddress(false)} alt="" />`;

/** Where somebody's store is. */
export const storeAddress = (address: string | null | undefined) =>
  html`<span class="insure_place"><img src=${picture("images/bx/address.png")} width="18" height="18" alt="" />${address}</span>`;

export function distanceText(metres: number | null) {
  if (!metres || metres < 1000) return `${metres ?? 0}M`;
  return `${Math.round(metres / 100) / 10}Km`;
}

/** A manager in a list: leads to his page, or to the chat with him. It tells when he has written to the user. */
export function managerCard(manager: Insureuser, screen: PhoneView) {
  const { id, displyName, serviceCustomernum, org, enableChat, distance, activityInfo } = manager;
  const isNew = writer.get() === id;
  const open = (view: "SetupAccountManagerDetailView" | "SetupInsuranceChatView") => {
    chosenManager.put(manager);
    screen.goTo(new InsurancePlace(view));
  };
  return html`
    <section class="ui-card">
      <div class="insure_manager">
        ${portrait(manager)}
        <button type="button" class="ui-cover" @click=${() => open("SetupAccountManagerDetailView")}>
          <b>${displyName}</b> <small>(已服务：${serviceCustomernum}人)</small>${storeAddress(org?.address)}
        </button>
        <span class="insure_manager_end">
          ${
            enableChat
              ? html`
                <button type="button" aria-label="发消息给${displyName}${isNew ? "，有新消息" : ""}"
                  @click=${() => open("SetupInsuranceChatView")}>
                  <img src=${picture("images/bx/message.png")} width="26" height="26" alt="" />
                  ${isNew ? html`<i class="redpoint"></i>` : nothing}
                </button>`
              : nothing
          }
          ${distanceText(distance)}
        </span>
      </div>
      ${
        activityInfo?.title?.trim()
          ? html`
            <div class="insure_manager_offer">
              <img src=${picture("images/bx/gift.png")} width="20" height="20" alt="优惠活动" /><span class="ui-oneline">${activityInfo.title}</span>
            </div>`
          : nothing
      }
    </section>`;
}
