import { html, nothing } from "lit-html";
import type { ScreenClass } from "../screens";
import type { BarView } from "./bar/BarView";
import { fetchFor } from "./fetchFor";
import { PhoneView } from "./PhoneView";

/** Stands in for a screen whose code is on its way. */
export class LoadingView extends PhoneView {
  /** The main tabs, and the title where there is a header, if the place is one of theirs. They tell it once they are there. */
  static findTabs: () => { bar: BarView; title: string | undefined } | undefined = () => undefined;

  private readonly tabs = LoadingView.findTabs();
  protected override readonly showHeader = !this.tabs || this.tabs.title !== undefined;
  protected override readonly hasBackButton = !this.tabs;
  protected override readonly swipesBack = this.showHeader;
  private readonly load: () => Promise<ScreenClass>;
  private readonly show: (Screen: ScreenClass) => void;
  private readonly hasWaited: boolean;
  private panel: unknown = nothing;

  constructor(load: () => Promise<ScreenClass>, show: (Screen: ScreenClass) => void, hasWaited: boolean) {
    super();
    this.load = load;
    this.show = show;
    this.hasWaited = hasWaited;
  }

  protected override getTitle() {
    return this.tabs?.title ?? "";
  }

  override init() {
    const draw = (panel: unknown) => {
      this.panel = panel;
      this.update();
    };
    fetchFor(this, this.load, draw, this.hasWaited).then(this.show);
  }

  protected override content() {
    return html`${this.panel}${this.tabs?.bar.element}`;
  }
}
