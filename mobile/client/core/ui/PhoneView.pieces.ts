import { html } from "lit-html";
import { actionBar } from "./actionBar";
import { headerSearch } from "./headerSearch";
import { PhoneView } from "./PhoneView";
import { stepStrip } from "./stepStrip";
import * as Toast from "./Toast";

/** Screens by their title, or with a search in its place. */
class SampleView extends PhoneView {
  private readonly title: string;
  private readonly body: unknown;

  constructor(title: string, body: unknown, { right = "", search = "" } = {}) {
    super();
    this.title = title;
    this.body = body;
    if (right) this.setRightTextButton(right, () => Toast.show(right, 2000));
    if (search) this.setHeaderCenter(headerSearch(search, (text) => Toast.show(text || search, 2000)));
    this.update();
  }

  protected override getTitle() {
    return this.title;
  }

  protected override content() {
    return this.body;
  }
}

const text = html`<div class="ui-scroll ui-pad">滨江东路早高峰增加一条车道。</div>`;

const usual = new SampleView("违法查询", text, { right: "其它车辆" });
const searching = new SampleView("", text, { search: "路名或路口" });
const paying = new SampleView("违法缴款", [
  text,
  actionBar(
    "去缴款",
    () => {},
    html`合计 <b class="ui-amount">￥450.00</b><span class="ui-sub">含滞纳金50.00元</span>`,
  ),
]);
const sending = new SampleView("拍违停", [
  text,
  actionBar("提交", undefined, html`<span class="ui-sub">还差1张照片</span>`),
]);
const step = new SampleView(
  "安装确认",
  html`<div class="ui-scroll ui-pad vertical">${stepStrip(["购买", "安装", "激活"], 2)}</div>`,
);

export default {
  "Title, way back, a button": () => usual.element,
  "A search in the title's place": () => searching.element,
  "A bar for paying": () => paying.element,
  "A bar for sending, not ready yet": () => sending.element,
  "One of several steps": () => step.element,
};
