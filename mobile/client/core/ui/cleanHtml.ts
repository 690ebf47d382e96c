// The one door through which markup from the server comes into a screen: articles, answers, messages. Only screens that
// show such texts load it.
import DOMPurify from "dompurify";
import { guard } from "lit-html/directives/guard.js";
import { getPlace } from "../AppPlaceHistoryMapper";
import * as MyFactoryImpl from "../MyFactoryImpl";
import * as NativeBridge from "../NativeBridge";
import * as FieldCheck from "../util/FieldCheck";

const blocks = "blockquote div figcaption figure h1 h2 h3 h4 h5 h6 hr p pre dd dl dt li ol ul";
const tables = "caption table tbody td tfoot th thead tr";
const words = "a b br code del em i img ins mark s small span strong sub sup u";

const allowed = {
  ALLOWED_TAGS: `${blocks} ${tables} ${words}`.split(" "),
  ALLOWED_ATTR: ["alt", "colspan", "height", "href", "rowspan", "src", "width"],
  ALLOW_ARIA_ATTR: false,
  ALLOW_DATA_ATTR: false,
  RETURN_DOM_FRAGMENT: true,
};
let isTold = false;

/**
 * Markup for a template, usually in a `ui-article`: text with its formatting, pictures and links. All else is dropped. A
 * link opens outside the app, unless it names one of the app's own screens or a telephone number.
 */
export const cleanHtml = (markup: string | null | undefined) => guard([markup], () => clean(markup ?? ""));

function clean(markup: string) {
  // Most messages are plain text, and a list has hundreds
  if (!/[<&]/.test(markup)) return markup;
  // Told with each text, it would take longer to read this than to clean the text
  if (!isTold) DOMPurify.setConfig(allowed);
  isTold = true;
  const content: unknown = DOMPurify.sanitize(markup);
  // For the cleaner the browser is too old
  if (!(content instanceof DocumentFragment)) return markup;
  for (const picture of content.querySelectorAll("img")) checkPicture(picture);
  for (const link of content.querySelectorAll("a")) checkLink(link);
  return content;
}

/** An address as the server means it; undefined for what is no page or picture of the web. */
export function readAddress(text: string | null) {
  if (!text) return;
  try {
    const { href, protocol } = new URL(text, FieldCheck.getServerUrl(""));
    return /^https?:$/.test(protocol) ? href : undefined;
  } catch {
    return;
  }
}

function checkPicture(picture: HTMLImageElement) {
  const address = readAddress(picture.getAttribute("src"));
  if (!address) return picture.remove();
  picture.src = address;
  picture.alt ||= "";
  picture.loading = "lazy";
}

function checkLink(link: HTMLAnchorElement) {
  const text = link.getAttribute("href");
  if (/^tel:[\d-]+$/.test(text ?? "")) return;
  const [isInApp, token = ""] = /^\/?#(.*)/.exec(text ?? "") ?? [];
  const place = getPlace(token);
  const address = isInApp && !place ? undefined : readAddress(text);
  if (!address) return link.removeAttribute("href");
  link.href = address;
  link.target = "_blank";
  link.rel = "noopener noreferrer";
  link.addEventListener("click", (event) => {
    event.preventDefault();
    if (place) MyFactoryImpl.goTo(place);
    else NativeBridge.openDefaultBrowser(address);
  });
}
