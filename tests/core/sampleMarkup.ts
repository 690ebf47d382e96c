// Shows markup from the server as a screen does, and answers what has become of it.
import { render } from "lit-html";
import * as MyFactoryImpl from "../../mobile/client/core/MyFactoryImpl";
import { cleanHtml } from "../../mobile/client/core/ui/cleanHtml";

const element = document.body.appendChild(document.createElement("div"));
const ways: string[] = [];

MyFactoryImpl.placeChange.on(({ view }) => ways.push(view));
Object.assign(globalThis, { JsProxy: { openDefaultBrowser: (address: string) => ways.push(address) } });

const operations = {
  show(markup: string) {
    render(cleanHtml(markup), element);
    return element.innerHTML.replace(/<!--.*?-->/g, "");
  },
  /** Taps the link shown, and answers where it leads. */
  follow() {
    element.querySelector("a")?.click();
    return ways.splice(0);
  },
};

declare global {
  var markup: typeof operations;
}

globalThis.markup = operations;
