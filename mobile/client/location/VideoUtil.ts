// Films of the road cameras, in the browser's own player.
import * as Toast from "../core/ui/Toast";
import { getServerUrl } from "../core/util/FieldCheck";

/** A film without the browser's buttons. Its owner puts it on the page, starts it, and stops it before it goes. */
export function createVideo(address: string) {
  const video = document.createElement("video");
  video.className = "roadPic";
  video.preload = "metadata";
  video.autoplay = video.muted = true; // a phone starts nothing loud by itself
  video.playsInline = true;
  video.setAttribute("webkit-playsinline", "");
  video.addEventListener("error", () => video.src.startsWith("http") && failed.add(video.src));
  load(video, new URL(address, getServerUrl("")).href);
  tellMovement(video);
  return video;
}

const failed = new Set<string>();

/**
 * Older browsers never ask again for a film that has failed, not even in another player. With an empty parameter more its
 * address is new to them, and the same to the server.
 */
export function load(video: HTMLVideoElement, address = video.src) {
  let fresh = address;
  while (failed.has(fresh)) fresh += fresh.includes("?") ? "&" : "?";
  video.src = fresh;
}

/** WebKit doesn't say that a film plays on after a jump, also from its end to its beginning. But what moves isn't waiting. */
function tellMovement(video: HTMLVideoElement) {
  let waitsAt = 0;
  const wait = () => {
    waitsAt = video.currentTime;
  };
  video.addEventListener("waiting", wait);
  video.addEventListener("seeking", wait);
  video.addEventListener("timeupdate", () => {
    if (video.paused || video.currentTime <= waitsAt) return;
    waitsAt = Number.POSITIVE_INFINITY;
    video.dispatchEvent(new Event("playing"));
  });
}

/** Plays it, silently. Answers whether that works; the user is told when it doesn't. */
export async function playDeferred(video: HTMLVideoElement) {
  video.muted = true;
  try {
    await video.play();
    return true;
  } catch (failure) {
    // Who has closed it meanwhile misses nothing
    if ((failure as Error).name !== "AbortError") Toast.show("播放失败", 3500);
    return false;
  }
}

/** Also ends its way through the network. */
export function stop(video: HTMLVideoElement | undefined) {
  if (!video) return;
  video.pause();
  video.removeAttribute("src");
  video.load();
}
