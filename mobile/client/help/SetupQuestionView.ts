import "./help.css";
import { html } from "lit-html";
import * as UsageStats from "../core/UsageStats";
import { PhoneView } from "../core/ui/PhoneView";
import * as QuestionWidget from "../core/ui/QuestionWidget";
import { commonQuestions } from "./commonQuestions";

/** How the app is used, in thirty answers. One is open at a time. */
export class SetupQuestionView extends PhoneView {
  private open: string | undefined;
  private openings = 0;

  protected override getTitle() {
    return "常见问题";
  }

  protected override content() {
    return html`
      <div class="ui-scroll ui-pad">
        <div class="ui-group help_common">
          ${commonQuestions.map(({ question, answer }) =>
            QuestionWidget.render(question, answer, {
              isOpen: question === this.open,
              onTap: () => this.toggle(question),
            }),
          )}
        </div>
      </div>`;
  }

  private toggle(question: string) {
    const isOpening = question !== this.open;
    this.open = isOpening ? question : undefined;
    this.update();
    if (!isOpening) return;
    UsageStats.trackEvent("常见问题", "onclick", `Question${++this.openings}`);
    // The one that has closed above may have taken it out of sight
    this.element.querySelector("details[open]")?.scrollIntoView({ block: "nearest" });
  }
}
