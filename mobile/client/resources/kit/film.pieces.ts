import "./film.css";
import { html } from "lit-html";
import { picture } from "../picture";

const film = html`<img src=${picture("images/2.0/scene.png")} alt="" />`;

const bar = (time: string, seconds: number) => html`
  <div class="ui-player_bar">
    <span>${time}</span>
    <input type="range" aria-label="时间" max="90" .value=${String(seconds)} style="--part: ${seconds / 90}" />
    <span>01:30</span>
    <button type="button" aria-label="全屏"><img src=${picture("images/core/fullscreen.png")} width="24" height="24" alt="" /></button>
  </div>`;

export default {
  Paused: () => html`
    <div class="ui-player" role="group" aria-label="行车录像">
      ${film}<button type="button" class="ui-player_play" aria-label="播放"></button>${bar("00:12", 12)}
    </div>`,
  Playing: () => html`
    <div class="ui-player" data-state="playing" role="group" aria-label="行车录像">
      ${film}<button type="button" class="ui-player_play" aria-label="暂停"></button>${bar("00:47", 47)}
    </div>`,
  "On its way": () => html`
    <div class="ui-player" data-state="waiting" role="group" aria-label="行车录像">
      ${film}<button type="button" class="ui-player_play" aria-label="正在加载"></button>
    </div>`,
  Failed: () => html`
    <div class="ui-player" data-state="failed" role="group" aria-label="行车录像">
      ${film}<button type="button" class="ui-player_play">录像打不开，点击重试</button>
    </div>`,
};
