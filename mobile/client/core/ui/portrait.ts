import "../../resources/kit/list.css";
import { html } from "lit-html";
import { portraitAddress } from "./portraitAddress";

/** The user's picture, or the one for others and for all who have none. */
export const portrait = (isOwn = true) => html`<img class="ui-avatar" src=${portraitAddress(isOwn)} alt="" />`;
