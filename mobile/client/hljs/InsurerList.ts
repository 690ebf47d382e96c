import "../resources/kit/list.css";
import { html, nothing } from "lit-html";
import * as MySession from "../core/MySession";
import { UserPlace } from "../core/places";
import type { AsyncCallback } from "../core/rpc/RemoteServiceStub";
import { PagedList } from "../core/ui/PagedList";
import { PhoneView } from "../core/ui/PhoneView";
import { chosenInsurer, type Insurer } from "./insurer";

/** The insurers of a form: a tap chooses one and leads back. */
export abstract class InsurerList extends PhoneView {
  override readonly instead = MySession.user ? undefined : new UserPlace("SetupLoginView");
  private readonly list = new PagedList<Insurer>(this, {
    load: (_, answer) => this.load(answer),
    hasMore: () => false,
    idOf: ({ code }) => code,
    draw: (insurers) => html`<div class="ui-group">${insurers.map((insurer) => this.row(insurer))}</div>`,
    endText: "",
  });

  protected abstract load(answer: AsyncCallback<readonly Insurer[] | null>): void;

  protected override getTitle() {
    return "保险公司";
  }

  override init() {
    this.list.start();
  }

  protected override content() {
    return this.list.element;
  }

  private row(insurer: Insurer) {
    const isChosen = insurer.code === chosenInsurer.get()?.code;
    const choose = () => {
      chosenInsurer.put(insurer);
      this.list.update();
      this.goBack();
    };
    return html`
      <button type="button" class="ui-row" aria-pressed=${isChosen} @click=${choose}>
        <span class="boxflex1">${insurer.name}</span>${isChosen ? html`<i class="register_gou_show"></i>` : nothing}
      </button>`;
  }
}
