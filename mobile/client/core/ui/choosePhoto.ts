// The app's one way to a photo: the sheet with its two sources, and all that can stand between the user and his photo.
import { html } from "lit-html";
import type { PictureRequest } from "../../../../platform/phone/phone";
import { takePicture } from "../../../../platform/phone/takePicture";
import * as MobileConstants from "../MobileConstants";
import { MyAsyncCallback } from "../MyAsyncCallback";
import * as MyPhoneHandlerManager from "../MyPhoneHandlerManager";
import * as NativeBridge from "../NativeBridge";
import * as UsageStats from "../UsageStats";
import * as MessageDialog from "./MessageDialog";
import * as MPopinDialog from "./MPopinDialog";
import * as Toast from "./Toast";

export type Source = PictureRequest["from"];

export interface PhotoWish extends Pick<PictureRequest, "as" | "width" | "height" | "quality"> {
  /** Whether the user may crop it first. */
  edit?: boolean;
  /** What the second source is called here. */
  libraryLabel?: string;
  /** The category under which the choice is counted. */
  countedAs?: string;
  /** Before the user reads that there is no photo. */
  onFailure?: () => void;
  /** Who takes none wants none: he reads nothing. */
  isOptional?: boolean;
}

/** Asks the user for a photo, from the camera or from his album. */
export function choosePhoto(wish: PhotoWish, onPhoto: (photo: string, from: Source) => void) {
  const source = (label: string, from: Source, count: string) => html`
    <button type="button" class="ui-menu_entry" @click=${() => {
      MPopinDialog.hide();
      if (wish.countedAs) UsageStats.trackEvent(wish.countedAs, "点击", count);
      takePhoto(from, wish, (photo) => onPhoto(photo, from));
    }}>${label}</button>`;
  MPopinDialog.show(
    "选择照片",
    html`
      <div class="ui-menu">
        ${source("拍照", "camera", "照相")}
        ${source(wish.libraryLabel ?? "从手机相册中选择", "library", "相册")}
        <button type="button" class="ui-menu_entry ui-menu_cancel" @click=${MPopinDialog.hide}>取消</button>
      </div>`,
  );
}

/** The same from a source that is chosen already. Call it in the tap itself. */
export function takePhoto(from: Source, wish: PhotoWish, onPhoto: (photo: string) => void) {
  if (!MyPhoneHandlerManager.isOnline) return Toast.show("网络连接不给力", 3000);
  if (from === "camera" && !NativeBridge.cameraEnabled()) return MessageDialog.alert(cameraHint);
  MessageDialog.progress("图片加载中...");
  const fail = () => {
    wish.onFailure?.();
    if (!wish.isOptional) Toast.show("获取图片失败,请重试", 3000);
  };
  const { as, width, height, quality, edit = false } = wish;
  const answer = new MyAsyncCallback((photo: string) => (photo ? onPhoto(photo) : fail()), fail);
  const request = { from, as, width, height, quality, upright: from === "camera", edit };
  takePicture(request).then(answer.onSuccess, answer.onFailure);
}

const cameraHint = html`<b>无法使用相机</b> 请在iPhone“设置-隐私-相机”中允许${MobileConstants.orgName}使用相机`;
