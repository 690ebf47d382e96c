import { html, nothing } from "lit-html";
import type { ScreenClass } from "../screens";
import { presentTab } from "./bar/presentTab";
import { fetchFor } from "./fetchFor";
import { PhoneView } from "./PhoneView";

/** Stands in for a screen whose code is on its way. */
export class LoadingView extends PhoneView {
  private readonly tab = presentTab();
  protected override readonly showHeader = !this.tab || this.tab.title !== undefined;
  protected override readonly hasBackButton = !this.tab;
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
    return this.tab?.title ?? "";
  }

  override init() {
    const draw = (panel: unknown) => {
      this.panel = panel;
      this.update();
    };
    fetchFor(this, this.load, draw, this.hasWaited).then(this.show);
  }

  protected override content() {
    return html`${this.panel}${this.tab?.bar.element}`;
  }
}
