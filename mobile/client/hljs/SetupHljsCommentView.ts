import "../resources/kit/form.css";
import "../resources/kit/list.css";
import "./hljs.css";
import { html } from "lit-html";
import type { MiravInstallPoint } from "../../shared/model/hljs/MiravInstallPoint";
import type { MiravUserScore } from "../../shared/model/hljs/MiravUserScore";
import { longestText } from "../../shared/wire/format";
import { leaveIfNotLoggedIn, MyAsyncCallbackEverywhere } from "../core/MyAsyncCallback";
import * as MyRPC from "../core/MyRPC";
import { Asked } from "../core/ui/Asked";
import * as MessageDialog from "../core/ui/MessageDialog";
import { PhoneView } from "../core/ui/PhoneView";
import { noDataPanel } from "../core/ui/placeholders";
import * as Toast from "../core/ui/Toast";
import { isBlank } from "../core/util/FieldCheck";
import { showInstallPoint } from "./installPoint";
import { insteadOfOrder, openedOrder } from "./order";

/** The owner rates the workshop that has installed his mirror. */
export class SetupHljsCommentView extends PhoneView {
  override readonly instead = insteadOfOrder();
  private readonly order = openedOrder.get()?.order;
  private readonly former = new Asked<MiravUserScore | null>(
    this,
    (answer) => MyRPC.getHljsRemoteService().getHljsComment(this.order?.id ?? null, answer),
    {
      take: (former) => {
        this.score = former?.score ?? 0;
        this.comment = former?.comment ?? "";
      },
    },
  );
  /** Null where the server knows none. */
  private readonly point = new Asked<MiravInstallPoint | null>(this, (answer) =>
    MyRPC.getHljsRemoteService().getAInstallPoint(this.order?.installPoint ?? null, answer),
  );
  private score = 0;
  private comment = "";

  protected override getTitle() {
    return "评价";
  }

  override init() {
    this.backButton.text = "激活";
    this.former.ask();
    this.point.ask();
  }

  protected override content() {
    return html`<div class="ui-scroll ui-pad">${this.former.draw(() => this.point.draw((point) => this.form(point), 2), 2)}</div>`;
  }

  private form(point: MiravInstallPoint | null) {
    if (point === null) return noDataPanel("暂未有相关信息");
    return html`
      <form @submit=${() => this.submit()}>
        <section class="ui-card mirror_rating">
          <p>为你提供服务的安装网点：</p>
          <div><b>${point.name}</b><button type="button" class="ui-link ui-touch" @click=${() => showInstallPoint(point)}>详情</button></div>
        </section>
        <section class="ui-card mirror_rating">
          <p id="score">评分：</p>
          <div class="ui-stars" role="radiogroup" aria-labelledby="score">
            ${[1, 2, 3, 4, 5].map(
              (stars) => html`
                <input type="radio" name="score" aria-label="${stars}星" .checked=${stars === this.score}
                  @change=${() => this.choose(stars)} />`,
            )}
          </div>
          <label>补充说明：<textarea class="mirror_note" maxlength=${longestText} .value=${this.comment}
            @input=${(event: Event) => {
              this.comment = (event.target as HTMLTextAreaElement).value;
            }}></textarea></label>
        </section>
        <button class="ui-button mirror_button" ?disabled=${!this.score}>提交</button>
      </form>`;
  }

  private choose(stars: number) {
    this.score = stars;
    this.update();
  }

  private submit() {
    if (!this.score || !this.order) return;
    MessageDialog.progress("正在提交信息...");
    const answer = new MyAsyncCallbackEverywhere(
      () => Toast.show("提交成功，感谢您的热情参与！", 3000),
      (failure) => leaveIfNotLoggedIn(failure) || Toast.show("提交异常，请稍候再试！", 1500),
    );
    const comment = isBlank(this.comment) ? "" : this.comment;
    MyRPC.getHljsRemoteService().UploadHljsComment(this.order.id, this.score, comment, answer);
  }
}
