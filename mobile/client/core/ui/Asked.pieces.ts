import { html } from "lit-html";
import { WebTransException } from "../../../shared/wire/WebTransException";
import type { AsyncCallback } from "../rpc/RemoteServiceStub";
import { Asked } from "./Asked";
import { PhoneView } from "./PhoneView";

/** A screen that asks for a road's speed. */
class RoadView extends PhoneView {
  protected override readonly showHeader = false;
  private readonly speed: Asked<number>;

  constructor(call: (answer: AsyncCallback<number>) => void) {
    super();
    this.speed = new Asked(this, call, { takesRefusal: true });
    this.speed.ask();
  }

  protected override content() {
    return html`
      <div class="ui-scroll ui-pad">
        ${this.speed.draw((speed) => html`<p class="ui-card ui-pad">云桥路 ${speed}公里/小时</p>`, 2)}
      </div>`;
  }
}

let tries = 0;
const waiting = new RoadView(() => {});
const there = new RoadView((answer) => answer.onSuccess(42));
const failed = new RoadView((answer) => {
  if (tries++) setTimeout(() => answer.onSuccess(42), 800);
  else answer.onFailure(new Error("Only this once"));
});
const refused = new RoadView((answer) => answer.onFailure(new WebTransException(null, "云桥路今天没有数据")));

export default {
  "On its way": () => waiting.element,
  "It is there": () => there.element,
  "It failed; the second try brings it": () => failed.element,
  "A refusal that is an answer, too": () => refused.element,
};
