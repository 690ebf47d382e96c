import { html, render } from "lit-html";
import { UPushMessage } from "../../../../shared/model/UPushMessage";
import { BottomBar } from "./BottomBar";
import { bubble, drawItems, notice, ownBubble } from "./timeLine";

const minutesAgo = (minutes: number) => new Date(Date.now() - minutes * 60_000);

const items = [
  bubble("question", minutesAgo(3000), "换证要带照片吗？", ownBubble),
  bubble("reply", minutesAgo(2999), "您好，要带。请带上身份证和照片。"),
  notice(
    UPushMessage.of({
      pushTime: "2024-05-16 09:00:00",
      titleTemplate: "驾驶证换证",
      contentTemplate: "您的驾驶证将于90天后到期，请及时换证。",
    }),
  ),
];

function createBar(shortcuts: Parameters<BottomBar["template"]>[0], text = "") {
  const place = document.createElement("div");
  const draw = () => render(bar.template(shortcuts), place);
  const bar = new BottomBar(draw, () => bar.showText(""));
  place.addEventListener("submit", (event) => event.preventDefault());
  bar.showText(text);
  draw();
  return place;
}

const shortcuts = createBar([
  { text: "违法查询", onTap() {} },
  { text: "决定书缴款", onTap() {} },
]);
const asking = createBar([], "怎么打印缴款凭证？");
const writtenTo = createBar([
  { text: "客户经理", onTap() {}, isNew: true },
  { text: "附近", onTap() {} },
]);
const closed = createBar([{ text: "违法查询" }, { text: "驾驶证信息" }]);

export default {
  "What the user should do first stays below the header": () => html`
    <div class="ui-pad">
      <button type="button" class="autoInsuranceserve_car ui-pinned">
        <span class="autoInsuranceserve_title">登记驾驶证</span>
        <span class="autoInsuranceserve_summary">您还未登记驾驶证，无法获得提醒服务以及驾驶证违法查询。</span>
        <span class="ui-link">&gt;&gt;登记驾驶证</span>
      </button>
      ${drawItems(items)}
    </div>`,
  "A question, the reply right after it, a pushed message": () => html`<div class="ui-pad">${drawItems(items)}</div>`,
  "Shortcuts, and behind the switch the field for a question": () => shortcuts,
  "Something new behind a shortcut": () => writtenTo,
  Asking: () => asking,
  "Shortcuts that lead nowhere yet": () => closed,
};
