import "./reports.css";
import { html, nothing } from "lit-html";
import { UploadType } from "../../shared/_enum/UploadType";
import { findExactPosition, rough } from "../core/findPosition";
import { toPoint } from "../core/MapApi";
import * as MyPhoneHandlerManager from "../core/MyPhoneHandlerManager";
import * as NativeBridge from "../core/NativeBridge";
import * as UsageStats from "../core/UsageStats";
import * as MessageDialog from "../core/ui/MessageDialog";
import type { PhoneView } from "../core/ui/PhoneView";
import * as Toast from "../core/ui/Toast";
import { picture } from "../resources/picture";
import { canReport } from "./canReport";
import { newRecordings } from "./ownReports";
import { sendRoadReport } from "./sendRoadReport";
import type { VoicePlayer } from "./VoicePlayer";

const PAUSE = 300; // milliseconds; whoever lets go earlier has only touched the button
const SHORTEST = 2; // seconds
const LONGEST = 15;

/** From the touch to the end of the recording. */
interface Recording {
  isStarted: boolean;
  seconds: number;
  /** Of the microphone, from "1" to "4"; "0" while it doesn't listen. */
  level: string;
  /** Where the phone keeps the sound. */
  file?: string;
  /** In Base64, once the recording is over. */
  sound?: string;
  end: AbortController;
}

/** The button that is held to say what happens on the road, and the microphone's level meanwhile. */
export class TalkButton {
  private readonly screen: PhoneView;
  private readonly player: VoicePlayer;
  private recording: Recording | undefined;

  constructor(screen: PhoneView, player: VoicePlayer) {
    this.screen = screen;
    this.player = player;
    // Who leaves the map has not finished
    screen.own(() => this.cancel());
  }

  /** `onEnd` comes when the user has let go. */
  template(onEnd: () => void) {
    const isOn = this.recording?.isStarted ?? false;
    return html`
      <button type="button" class="road_talk" aria-pressed=${isOn}
        @pointerdown=${(event: PointerEvent) => this.press(event, onEnd)}
        @contextmenu=${(event: Event) => event.preventDefault()}>
        <img src=${picture(isOn ? "images/2.0/lsh/mai02.png" : "images/2.0/lsh/mai01.png")} width="24" height="24" alt="" draggable="false" />
        ${isOn ? "松开结束" : "按住说话"}
      </button>`;
  }

  levelTemplate() {
    if (!this.recording?.isStarted) return nothing;
    return html`
      <div class="road_volume" data-level=${this.recording.level} role="status">
        <img src=${picture("images/xclk/mk02.png")} width="56" height="56" alt="" />
        <span class="road_volume_bars" aria-hidden="true"><i></i><i></i><i></i><i></i></span>
        <span>结束后发送</span>
      </div>`;
  }

  private press({ pointerId, button }: PointerEvent, onEnd: () => void) {
    if (button || this.recording || !canReport("上报录音需要知道您的位置，请打开GPS")) return;
    UsageStats.trackEvent("路上", "点击", "路上-语音上报");
    const end = new AbortController();
    const { signal } = end;
    this.recording = { isStarted: false, seconds: 0, level: "0", end };
    const release = () => {
      onEnd();
      this.release();
    };
    // The finger may have left the button by then
    const onLift = (event: PointerEvent) => event.pointerId === pointerId && release();
    addEventListener("pointerup", onLift, { signal });
    addEventListener("pointercancel", onLift, { signal });
    signal.addEventListener("abort", MyPhoneHandlerManager.addPauseHandler(release));
    signal.addEventListener(
      "abort",
      MyPhoneHandlerManager.addOnceBackHandler(() => this.cancel()),
    );
    const timer = setTimeout(() => this.start(), PAUSE);
    signal.addEventListener("abort", () => clearTimeout(timer));
  }

  private start() {
    const { recording } = this;
    if (!recording) return;
    this.player.stop();
    recording.isStarted = true;
    NativeBridge.startRecord((file) => {
      recording.file = file;
      newRecordings.add(file);
    });
    const count = setInterval(() => {
      recording.seconds++;
      if (recording.seconds === LONGEST) finish(recording);
    }, 1000);
    const listen = setInterval(() => {
      const isOver = recording.sound !== undefined;
      recording.level = isOver ? "0" : (NativeBridge.getVolume() ?? String(Math.ceil(Math.random() * 4)));
      this.screen.update();
    }, 500);
    recording.end.signal.addEventListener("abort", () => {
      clearInterval(count);
      clearInterval(listen);
    });
    this.screen.update();
  }

  private stop() {
    const { recording } = this;
    this.recording = undefined;
    recording?.end.abort();
    if (recording?.isStarted) finish(recording);
    return recording;
  }

  private cancel() {
    const recording = this.stop();
    this.screen.update();
    if (recording) drop(recording);
  }

  private release() {
    const recording = this.stop();
    this.screen.update();
    if (recording) send(recording);
  }
}

/** Unless it was over already, after the longest time. */
function finish(recording: Recording) {
  if (recording.sound !== undefined) return;
  NativeBridge.stopRecord((sound) => {
    recording.sound = sound;
  });
}

function drop({ file }: Recording) {
  if (!file) return;
  newRecordings.delete(file);
  NativeBridge.delFile(file);
}

function send(recording: Recording) {
  const { seconds, file, sound } = recording;
  const fail = (problem: string) => {
    drop(recording);
    Toast.show(problem, 2000);
  };
  if (seconds < SHORTEST) return fail("录音时间太短");
  if (!file || !sound) return fail("录音失败，请重试");
  MessageDialog.progress("正在获取当前位置", { held: true });
  const stop = findExactPosition(
    (position) => {
      const report = { kind: UploadType.语音, point: toPoint(position), content: sound, file };
      sendRoadReport(
        report,
        () => {},
        () => fail("网络不给力，请检查您的网络"),
      );
    },
    (code) => {
      stop();
      MessageDialog.hide();
      fail(code === rough ? "上报事件需要知道您的精确位置" : "定位超时，请稍后再试");
    },
  );
}
