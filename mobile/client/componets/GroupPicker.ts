import "./picker.css";
import { html, nothing } from "lit-html";
import { CarBrandDetailInfo } from "../../shared/model/hljs/CarBrandDetailInfo";
import type { CarBrandInfo } from "../../shared/model/hljs/CarBrandInfo";
import type { AsyncCallback } from "../core/rpc/RemoteServiceStub";
import { PagedList } from "../core/ui/PagedList";
import { PhoneView } from "../core/ui/PhoneView";

/** A choice from many entries in groups, with an index of the groups at the right edge. A tap takes an entry and leads back. */
export abstract class GroupPicker extends PhoneView {
  private chosen: string | null | undefined;
  private readonly list = new PagedList<CarBrandInfo>(this, {
    load: (offset, answer) => (offset ? answer.onSuccess([]) : this.fetch(answer)),
    hasMore: () => false,
    idOf: ({ name }) => name,
    draw: (groups) => html`<div class="ui-group">${groups.filter(hasEntries).map((group) => this.part(group))}</div>`,
    endText: "",
  });

  protected abstract load(answer: AsyncCallback<readonly CarBrandInfo[] | null>): void;

  protected abstract choose(entry: CarBrandDetailInfo): void;

  /** What a group is called above its entries. */
  protected headingOf(group: CarBrandInfo) {
    return group.name;
  }

  override init() {
    this.list.element.classList.add("carbrand_list");
    this.list.start();
  }

  protected override content() {
    return html`
      ${this.list.element}
      <nav class="carbrand_index" aria-label="索引">
        ${this.list.rows.map(
          ({ name }, index) => html`<button type="button" @click=${() => this.scrollTo(index)}>${name}</button>`,
        )}
      </nav>`;
  }

  private fetch(answer: AsyncCallback<readonly CarBrandInfo[] | null>) {
    const take = (groups: readonly CarBrandInfo[] | null) => {
      answer.onSuccess(groups);
      // The index, too
      this.update();
    };
    this.load({ onSuccess: take, onFailure: (failure) => answer.onFailure(failure) });
  }

  private part(group: CarBrandInfo) {
    const row = (entry: CarBrandDetailInfo) => html`
      <button type="button" class="ui-row" aria-pressed=${entry.code === this.chosen} @click=${() => this.take(entry, group)}>
        ${entry.displayName}${entry.code === this.chosen ? html`<i class="carbrand_select"></i>` : nothing}
      </button>`;
    return html`<h2 class="ui-letter">${this.headingOf(group)}</h2>${group.options?.map(row)}`;
  }

  private scrollTo(index: number) {
    const before = this.list.rows.slice(0, index).filter(hasEntries).length;
    this.list.element.querySelectorAll("h2")[before]?.scrollIntoView();
  }

  private take(entry: CarBrandDetailInfo, { name, value }: CarBrandInfo) {
    // The second of two quick taps, while the page is leaving already
    if (this.chosen !== undefined) return;
    this.chosen = entry.code;
    this.list.update();
    this.choose(CarBrandDetailInfo.of({ ...entry, groupName: name, groupValue: value }));
    this.goBack();
  }
}

const hasEntries = ({ options }: CarBrandInfo) => Boolean(options?.length);
