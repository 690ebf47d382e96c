import { nothing } from "lit-html";
import type { ScreenClass } from "../screens";
import { fetchFor } from "./fetchFor";
import { PhoneView } from "./PhoneView";

/** Stands in for a screen whose code is on its way. */
export class LoadingView extends PhoneView {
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

  override init() {
    const draw = (panel: unknown) => {
      this.panel = panel;
      this.update();
    };
    fetchFor(this, this.load, draw, this.hasWaited).then(this.show);
  }

  protected override content() {
    return this.panel;
  }
}
