import "../../resources/kit/sheet.css";
import { html } from "lit-html";
import * as MPopinDialog from "./MPopinDialog";

/** The sheet that stands between a photo in a form and its deletion. */
export function askForPhotoDeletion(onDelete: () => void) {
  const remove = () => {
    MPopinDialog.hide();
    onDelete();
  };
  MPopinDialog.show(
    "删除照片",
    html`
      <div class="ui-menu">
        <button type="button" class="ui-menu_entry" @click=${remove}>删除</button>
        <button type="button" class="ui-menu_entry ui-menu_cancel" @click=${MPopinDialog.hide}>取消</button>
      </div>`,
  );
}
