// The app in a phone on the desk, with all that can be switched beside it. A panel is one function in a file of its own,
// and gives `nothing` as long as it has nothing to show.
import "../../mobile/client/resources/tokens.css";
import "./device.css";
import { html, type nothing, render, type TemplateResult } from "lit-html";
import { mouseAsFinger } from "./mouseAsFinger";
import { calls } from "./panels/calls";
import { camera } from "./panels/camera";
import { dialler } from "./panels/dialler";
import { keys } from "./panels/keys";
import { nativePart } from "./panels/nativePart";
import { news } from "./panels/news";
import { nextCall } from "./panels/nextCall";
import { papers } from "./panels/papers";
import { payment } from "./panels/payment";
import { people } from "./panels/people";
import { phone } from "./panels/phone";
import { position } from "./panels/position";
import { remoteCall } from "./panels/remoteCall";
import { shared } from "./panels/shared";
import { textMessages } from "./panels/textMessages";
import * as server from "./server";
import type { StandIn } from "./standIn";

type Panel = (standIn: StandIn) => TemplateResult | typeof nothing;

/** What the areas have to show, one file each. */
const ofAreas = import.meta.glob<Panel>("../areas/*/panels/*.ts", { eager: true, import: "default" });

const groups: Record<string, Panel[]> = {
  People: [people, textMessages, payment, papers],
  "The phone": [keys, shared, dialler, phone, camera, position, nativePart, nextCall, remoteCall, calls],
  "The city": [news, ...Object.values(ofAreas)],
};

const find = <T extends HTMLElement>(selector: string) => document.querySelector(selector) as T;
const shell = find("main");
const frame = find<HTMLIFrameElement>("iframe");
const side = find("aside");

const MARGIN = 24;
const BORDER = 10;

const app = () => frame.contentWindow as Window & typeof globalThis;

function draw() {
  const { standIn, location: address } = app();
  shell.classList.toggle("closed", !standIn);
  if (!standIn) return;
  const { settings, away } = standIn;
  const [width = 0, height = 0] = settings.size.split(" × ").map(Number);
  // All of it is in sight, also on a laptop: what is to be tapped is mostly at its lower end. `zoom` would round the app's
  // own size, and lead astray the taps of whoever drives the page by a script
  const scale = Math.min(1, (innerHeight - 2 * MARGIN) / (height + 2 * BORDER));
  const [right, bottom] = [width, height].map((length) => (scale - 1) * (length + 2 * BORDER));
  const margin = `0 ${right}px ${bottom}px 0`;
  shell.style.cssText = `width: ${width}px; height: ${height}px; margin: ${margin}; transform: scale(${scale})`;
  shell.classList.toggle("typing", settings.keyboard);
  shell.classList.toggle("away", away);
  const content = html`
    <p>The mouse is your finger: click to tap, drag to swipe, pull a page for what is new. <kbd>Esc</kbd> goes back.</p>
    ${Object.entries(groups).map(
      ([name, panels]) => html`<div><h1>${name}</h1>${panels.map((panel) => panel(standIn))}</div>`,
    )}`;
  render(content, side);
  // This page's address ends with the app's, so that a reload stays on the screen
  if (address.hash !== location.hash) history.replaceState(null, "", address.hash || location.pathname);
}

let drawing = false;

window.desk = {
  update() {
    if (drawing) return;
    drawing = true;
    queueMicrotask(() => {
      drawing = false;
      draw();
    });
  },
};

const open = (address: string) => app().location.replace(address);

frame.addEventListener("load", () => {
  server.watch(app());
  mouseAsFinger(app());
  draw();
});
addEventListener("resize", window.desk.update);
find(".open").addEventListener("click", () => open("/"));
addEventListener("hashchange", () => {
  app().location.hash = location.hash;
});
// The app tells a press from a key that is held or that ends a composition
addEventListener("keydown", (event) => {
  if (event.key === "Escape") app().dispatchEvent(new (app().KeyboardEvent)("keydown", event));
});
open(`/${location.hash}`);
