import { html, nothing } from "lit-html";
import type { Wheel } from "../../../../platform/kit/Wheel";
import * as MPopinDialog from "./MPopinDialog";

interface Buttons {
  onCancel: () => void;
  onDone: () => void;
  /** Adds a button that takes the present value away. */
  onClear?: (() => void) | undefined;
}

/** Shows wheels side by side on a sheet. Each button closes it; so does the back key, which calls nothing. */
export function showWheels(title: string, wheels: readonly Wheel[], { onCancel, onDone, onClear }: Buttons) {
  const button = (text: string, onTap: () => void) => html`
    <button type="button" class="MTouchBtn2" @click=${() => {
      MPopinDialog.hide();
      onTap();
    }}>${text}</button>`;
  MPopinDialog.show(
    title,
    html`
      <div class="MDateBox2">
        <div class="MTop2">
          ${button("取消", onCancel)}${onClear ? button("清除", onClear) : nothing}
          <div class="boxflex1"></div>
          ${button("完成", onDone)}
        </div>
        <div class="MBottom">
          <div class="MSelected"></div>
          <div class="MContent">${wheels.map((wheel) => wheel.element)}</div>
        </div>
      </div>`,
  );
  for (const wheel of wheels) wheel.show();
}
