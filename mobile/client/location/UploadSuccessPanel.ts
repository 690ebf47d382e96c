import "./reports.css";
import { html, nothing, render } from "lit-html";
import { isSilent } from "../../../sdk/screenBound";

const SHOWN = 2000; // milliseconds

/** Thanks for a report, with the experience points that it has earned, wherever the user is by then. */
export function showThanks(points: number) {
  if (isSilent()) return;
  const panel = document.createElement("div");
  panel.className = "report_thanks";
  panel.role = "status";
  render(
    html`
      <p>信息已收集至交管部门<span>感谢你的热心</span></p>
      ${points > 0 ? html`<p>经验值<b>+${points}</b></p>` : nothing}`,
    panel,
  );
  document.body.append(panel);
  setTimeout(() => panel.remove(), SHOWN);
}
