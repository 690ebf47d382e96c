import { html } from "lit-html";
import { askForPhotoDeletion } from "./askForPhotoDeletion";
import { takePhoto } from "./choosePhoto";
import { photoRow } from "./photoRow";

let photo: string | undefined;

export default {
  "The place of a photo in a form: a tap takes it, the next one deletes it": (update: () => void) => {
    const put = (chosen?: string) => {
      photo = chosen;
      update();
    };
    const tap = () => {
      if (photo) askForPhotoDeletion(() => put());
      else takePhoto("library", { as: "base64", width: 640, height: 480, quality: 50 }, put);
    };
    return html`<div class="ui-group">${photoRow("行驶证正副页照片", photo, tap)}</div>`;
  },
};
