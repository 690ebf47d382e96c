import "../resources/kit/list.css";
import "./cameras.css";
import { html, nothing } from "lit-html";
import * as MyPhoneHandlerManager from "../core/MyPhoneHandlerManager";
import { RoadVideoPlace } from "../core/places";
import { PhoneView } from "../core/ui/PhoneView";
import { CameraFilm, playerFrame } from "../location/CameraFilm";
import { picture } from "../resources/picture";
import { cameraVisit, filmsFirst } from "./cameraVisit";

/** The film of a crossing's first camera. */
export class SetupRoadVideoView extends PhoneView {
  private readonly camera = cameraVisit.get()?.crossing[0];
  private readonly film = new CameraFilm(this);

  protected override getTitle() {
    return this.camera?.tag ?? "实时路况";
  }

  override init() {
    this.backButton.tapHandler = () => {
      filmsFirst.put(true);
      this.backButton.performBack();
    };
    this.play();
    const playAgain = () => {
      if (!this.film.isOn || this.film.state === "waiting") this.play();
    };
    this.own(MyPhoneHandlerManager.addOnlineHandler(playAgain));
  }

  protected override content() {
    const { camera, film } = this;
    return html`
      <div class="camera_screen">
        ${camera ? playerFrame(film.state, film.video ?? nothing, () => (film.isOn ? film.toggle() : this.play())) : nothing}
      </div>
      <div class="ui-scroll ui-pad">
        <div class="ui-card ui-pad camera_notes">
          <p>*由于网络传输等问题，有可能造成路况视频无法播放及延时等问题。</p>
          <p>*视频文件流量比较大，建议在WiFi下使用。</p>
        </div>
      </div>
      <button type="button" class="camera_more" @click=${() => this.showList()}>
        浏览其他路口视频<img src=${picture("images/xclk/jiantouyou.png")} width="24" height="24" alt="" />
      </button>`;
  }

  private play() {
    if (this.camera) this.film.show(this.camera);
  }

  private showList() {
    filmsFirst.put(true);
    this.goTo(new RoadVideoPlace("SetupRoadVideoHomeView"));
  }
}
