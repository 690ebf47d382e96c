import "../../resources/kit/map.css";
import { html } from "lit-html";

/** Stands in the place of a map that can't be shown. */
export const template = () => html`
  <div class="boxflex1 notSupported" role="status">
    <div class="notSupported_icon"></div>
    <div>网络不给力,稍后再试试吧!</div>
  </div>`;
