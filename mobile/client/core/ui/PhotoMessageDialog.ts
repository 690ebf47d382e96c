// Photos on the whole screen. A finger moves from one to the next; two fingers or a double tap zoom; a tap, the back key
// and the lock close it.
import "../../resources/kit/dialog.css";
import "../../resources/kit/photos.css";
import { html, nothing, render } from "lit-html";
import { isSilent } from "../../../../sdk/screenBound";
import { coverPage } from "./coverPage";
import { pageDots } from "./pageDots";
import { zoomable } from "./zoomable";

interface Photo {
  address: string;
  state: "loading" | "shown" | "failed";
  /** Wider than high: on a phone that is held upright it lies on its side, or it would be small. */
  isTurned: boolean;
}

interface Options {
  /** The photo that shows first. */
  first?: number;
  turnsWide?: boolean;
  /** For many photos: arrows and a number in place of the dots. */
  isCounted?: boolean;
}

let close: (() => void) | undefined;

/** Shows one photo or several in place of those before. */
export function show(
  addresses: string | readonly string[],
  { first = 0, turnsWide = true, isCounted = false }: Options = {},
) {
  if (isSilent()) return;
  hide();
  const photos = [addresses].flat().map((address): Photo => {
    const isTurned = turnsWide && isKnownAsWide(address);
    return { address, state: isPicture(address) ? "loading" : "failed", isTurned };
  });
  let current = first;

  const viewer = document.createElement("div");
  viewer.className = "ui-viewer";
  viewer.role = "dialog";
  viewer.ariaModal = "true";
  viewer.ariaLabel = "照片";
  const draw = () => {
    const pages = isCounted ? counter(photos.length, current, onPush) : pageDots(photos.length, current);
    render(content(photos, change, moveTo, pages), viewer);
  };
  const change = (photo: Photo, state: Photo["state"]) => {
    photo.state = state;
    draw();
  };
  const moveTo = (index: number) => {
    if (index === current) return;
    current = index;
    draw();
  };
  const onPush = (direction: number) => strip.scrollBy({ left: direction * strip.clientWidth, behavior: "smooth" });
  draw();
  const strip = viewer.querySelector(".ui-viewer_photos") as HTMLElement;

  const release = coverPage(hide);
  document.body.append(viewer);
  strip.scrollLeft = first * strip.clientWidth;
  for (const frame of strip.children) zoomable(frame as HTMLElement, { onTap: hide, onPush });
  // There the arrow keys lead from one photo to the next
  strip.focus();

  close = () => {
    release();
    viewer.remove();
  };
}

export function hide() {
  close?.();
  close = undefined;
}

function content(
  photos: Photo[],
  change: (photo: Photo, state: Photo["state"]) => void,
  moveTo: (index: number) => void,
  pages: unknown,
) {
  const isOne = photos.length === 1;
  const onScroll = ({ currentTarget }: Event) => {
    const { scrollLeft, clientWidth } = currentTarget as HTMLElement;
    moveTo(Math.round(scrollLeft / clientWidth));
  };
  return html`
    <button type="button" class="ui-viewer_close" aria-label="关闭" @click=${hide}></button>
    <div class="ui-viewer_photos" tabindex="0" role="group" aria-label=${isOne ? "照片" : "左右滑动看其它照片"} @scroll=${onScroll}>
      ${photos.map(
        (photo, i) => html`
          <div class="ui-viewer_photo ${photo.isTurned ? "pictureRotate" : ""}">
            ${
              photo.state === "failed"
                ? html`<button type="button" class="ui-viewer_failed" @click=${() => change(photo, isPicture(photo.address) ? "loading" : "failed")}>照片加载失败，点击重试</button>`
                : html`<img class="ui-viewer_image" draggable="false" src=${photo.address} alt=${isOne ? "照片" : `第${i + 1}张，共${photos.length}张`}
                    @load=${() => change(photo, "shown")} @error=${() => change(photo, "failed")} />`
            }
            ${photo.state === "loading" ? html`<i class="load2" role="status" aria-label="图片加载中..."></i>` : nothing}
          </div>`,
      )}
    </div>
    ${pages}`;
}

const counter = (count: number, current: number, onPush: (direction: number) => void) => html`
  <div class="ui-viewer_pages">
    <button type="button" class="ui-viewer_page" aria-label="上一张" ?disabled=${current === 0} @click=${() => onPush(-1)}></button>
    <span>${current + 1}/${count}</span>
    <button type="button" class="ui-viewer_page" aria-label="下一张" ?disabled=${current === count - 1} @click=${() => onPush(1)}></button>
  </div>`;

/** Addresses come from the server: only those of files and pictures count. */
export function isPicture(address: string) {
  const { protocol } = Object.assign(document.createElement("a"), { href: address });
  return address !== "" && ["http:", "https:", "blob:", "data:"].includes(protocol);
}

/** Only of a photo that the page has already loaded, else it would turn under the user's eyes. */
function isKnownAsWide(address: string) {
  if (!isPicture(address)) return false;
  const image = new Image();
  image.src = address;
  return image.width > image.height;
}
