// The app in a phone on the desk, with the phone's keys and switches beside it. A panel is one function in a file of
// its own; those of the areas are found by themselves.
import "../../mobile/client/resources/tokens.css";
import "./device.css";
import { render, type TemplateResult } from "lit-html";
import { calls } from "./panels/calls";
import { camera } from "./panels/camera";
import { dialler } from "./panels/dialler";
import { keys } from "./panels/keys";
import { nativePart } from "./panels/nativePart";
import { news } from "./panels/news";
import { nextCall } from "./panels/nextCall";
import { phone } from "./panels/phone";
import { position } from "./panels/position";
import { remoteCall } from "./panels/remoteCall";
import { shared } from "./panels/shared";
import * as server from "./server";
import type { StandIn } from "./standIn";

type Panel = (standIn: StandIn) => TemplateResult;

/** What the areas have to show, one file each: `server/areas/<area>/panels/*.ts`. */
const areaPanels = import.meta.glob<Panel>("../areas/*/panels/*.ts", { eager: true, import: "default" });

const panels: Panel[] = [
  ...[keys, phone, position, camera, shared, dialler, nativePart, news],
  ...Object.values(areaPanels),
  ...[nextCall, remoteCall, calls],
];

const find = <T extends HTMLElement>(selector: string) => document.querySelector(selector) as T;
const shell = find("main");
const frame = find<HTMLIFrameElement>("iframe");
const side = find("aside");

const app = () => frame.contentWindow as Window & typeof globalThis;

function draw() {
  const { standIn, location: address } = app();
  shell.classList.toggle("closed", !standIn);
  if (!standIn) return;
  const { settings, away } = standIn;
  const [width, height] = settings.size.split(" × ");
  shell.style.cssText = `width: ${width}px; height: ${height}px`;
  shell.classList.toggle("typing", settings.keyboard);
  shell.classList.toggle("away", away);
  render(
    panels.map((panel) => panel(standIn)),
    side,
  );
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
  draw();
});
find(".open").addEventListener("click", () => open("/"));
addEventListener("hashchange", () => {
  app().location.hash = location.hash;
});
// The app tells a press from a key that is held or that ends a composition
addEventListener("keydown", (event) => {
  if (event.key === "Escape") app().dispatchEvent(new (app().KeyboardEvent)("keydown", event));
});
open(`/${location.hash}`);
