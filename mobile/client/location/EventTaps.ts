import "../resources/kit/list.css";
import "./roadMap.css";
import { html, nothing } from "lit-html";
import { restTaps } from "../../../platform/kit/restTaps";
import { MyEventPointReleaseInfo } from "../../shared/model/cb/MyEventPointReleaseInfo";
import * as MapApi from "../core/MapApi";
import * as MyPhoneHandlerManager from "../core/MyPhoneHandlerManager";
import * as NativeBridge from "../core/NativeBridge";
import * as MessageDialog from "../core/ui/MessageDialog";
import type { PhoneView } from "../core/ui/PhoneView";
import * as Toast from "../core/ui/Toast";
import { picture } from "../resources/picture";
import { EventType } from "./EventType";
import { voiceAddress } from "./eventTexts";
import { RoadStatePanel } from "./RoadStatePanel";
import { kindOf, pointOf, type RoadEvent } from "./roadEvents";
import type { VoicePlayer } from "./VoicePlayer";

const NEAR = 30; // metres

/** What a map has of events, with their marks. */
type Marks = () => Iterable<readonly [RoadEvent, MapApi.Marker | undefined]>;

/** Opens the events on a map: a tap on the mark of one, or the choice where several lie close to each other. */
export class EventTaps {
  /** Shows a report of the user's own that is no voice. */
  showOwn: (event: MyEventPointReleaseInfo, mark: MapApi.Marker) => void = () => {};
  private readonly screen: PhoneView;
  private readonly voice: VoicePlayer | undefined;
  private readonly sources: Marks[] = [];
  private readonly panels = new Map<string | null, RoadStatePanel>();
  private near: { events: (readonly [RoadEvent, MapApi.Marker | undefined])[]; mark: MapApi.Marker } | undefined;

  /** Without a player no voice is played: one that lies alone shows its times, and in the choice it only stands there. */
  constructor(screen: PhoneView, voice?: VoicePlayer) {
    this.screen = screen;
    this.voice = voice;
  }

  /** Adds events that can lie close to others. */
  addMarks(marks: Marks) {
    this.sources.push(marks);
  }

  /** The mark of an event has been tapped. */
  tap(mark: MapApi.Marker, event: RoadEvent) {
    restTaps();
    const point = pointOf(event);
    const events = this.sources
      .flatMap((marks) => [...marks()])
      .filter(([other]) => {
        const place = pointOf(other);
        return other === event || (point && place && MapApi.getDistance(point, place) < NEAR);
      });
    if (events.length < 2) return this.open(event, mark);
    this.near = { events, mark };
    this.screen.update();
  }

  /** The choice. The back key passes it by. */
  template() {
    if (!this.near) return nothing;
    const { events, mark } = this.near;
    const close = () => {
      this.near = undefined;
      this.screen.update();
    };
    return html`
      <div class="road_near">
        <button type="button" class="ui-close" aria-label="关闭" @click=${close}></button>
        <div class="ui-group" role="group" aria-label="附近的路况">
          ${events.map(([event, own]) => {
            const { name, icon } = kindOf(event) ?? {};
            const choose = () => {
              close();
              if (this.voice || event.type !== EventType.语音.code) this.open(event, own ?? mark);
            };
            return html`
              <button type="button" class="ui-row" @click=${choose}>
                ${icon ? html`<img src=${picture(icon)} width="28" height="28" alt="" />` : nothing}
                <span>${name}<span class="ui-sub">${event.eventName}</span></span>
              </button>`;
          })}
        </div>
      </div>`;
  }

  private open(event: RoadEvent, mark: MapApi.Marker) {
    if (event.type === EventType.语音.code && this.voice) return this.play(this.voice, event, mark);
    if (event instanceof MyEventPointReleaseInfo) return this.showOwn(event, mark);
    const panel = this.panels.get(event.eventId) ?? new RoadStatePanel(event);
    this.panels.set(event.eventId, panel);
    panel.show();
  }

  /** A second tap on the same mark ends it. The user's own voice is still on the phone. */
  private play(voice: VoicePlayer, event: RoadEvent, mark: MapApi.Marker) {
    if (voice.isPlaying(mark)) return voice.stop();
    if (event instanceof MyEventPointReleaseInfo) return voice.play(event.picture ?? "", mark);
    if (!MyPhoneHandlerManager.isOnline) return Toast.show("网络不好，请检查网络", 2000);
    NativeBridge.fetchVoiceFile(voiceAddress(event), (source) => {
      MessageDialog.hide();
      voice.play(source, mark);
    });
  }
}
