import { nothing } from "lit-html";
import { PhoneView } from "./PhoneView";

/** A header with its back button, in the place of a screen that could not be built. */
export class EmptyView extends PhoneView {
  protected override content() {
    return nothing;
  }
}
