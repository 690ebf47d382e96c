// Every piece of the app in every state, for whoever builds a screen. A piece brings its states in a file beside it.
import "../../../platform/olderBrowsers";
import "../../../mobile/client/resources/tokens.css";
import "../../../mobile/client/resources/kit/base.css";
import "./pieces.css";
import { html, render } from "lit-html";
import { answerPhone } from "../../../mobile/client/core/answerPhone";

/** What a file of pieces exports: captions, and what is drawn below each. What it draws may ask to be drawn again. */
type States = Record<string, (update: () => void) => unknown>;

const files = import.meta.glob<States>("/mobile/client/**/*.pieces.ts", { eager: true, import: "default" });
const codes = import.meta.glob<string>("/mobile/client/**/*.pieces.ts", {
  eager: true,
  import: "default",
  query: "?raw",
});

const pieces = Object.entries(files)
  .map(([path, states]) => ({ name: path.replace(/.*\/(.*)\.pieces\.ts$/, "$1"), states, path }))
  .sort((a, b) => a.name.localeCompare(b.name));

function stateOf(draw: States[string]) {
  const place = document.createElement("div");
  place.className = "state";
  place.lang = "zh-CN";
  const update = () => render(draw(update), place);
  update();
  // As on a screen
  place.addEventListener("submit", (event) => event.preventDefault());
  return place;
}

render(
  html`
    <nav aria-label="Pieces">${pieces.map(({ name }) => html`<a href="/device/pieces#${name}">${name}</a> `)}</nav>
    <main>
      ${pieces.map(
        ({ name, states, path }) => html`
          <section id=${name}>
            <h2>${name}</h2>
            <div class="states">
              ${Object.entries(states).map(([caption, draw]) => html`<div><h3>${caption}</h3>${stateOf(draw)}</div>`)}
            </div>
            <details><summary>${path.slice(1)}</summary><pre tabindex="0">${codes[path]}</pre></details>
          </section>`,
      )}
    </main>`,
  document.body,
);
document.getElementById(location.hash.slice(1))?.scrollIntoView();
// The back key closes what a piece has opened
answerPhone();
