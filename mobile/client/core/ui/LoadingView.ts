import { html } from "lit-html";
import * as MyPhoneHandlerManager from "../MyPhoneHandlerManager";
import { networkFailurePanel } from "./FormatUtil";
import { PhoneView } from "./PhoneView";

/** Stands in for a screen whose code is on its way. Without a network it tries again at a tap and when that returns. */
export class LoadingView extends PhoneView {
  private readonly load: () => Promise<void>;
  private failed = false;

  constructor(load: () => Promise<void>) {
    super();
    this.load = load;
  }

  override init() {
    this.own(MyPhoneHandlerManager.addOnlineHandler(() => this.failed && this.fetch()));
    this.fetch();
  }

  protected override content() {
    return this.failed
      ? networkFailurePanel(() => this.fetch(), "网络不给力,稍后再试试吧!")
      : html`<div class="ui-wait" role="status" aria-label="努力加载中..."><i class="load2"></i></div>`;
  }

  private fetch() {
    this.failed = false;
    this.update();
    this.load().catch(() => {
      this.failed = true;
      this.update();
    });
  }
}
