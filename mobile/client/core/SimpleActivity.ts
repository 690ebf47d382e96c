import { restTaps } from "../../../platform/kit/restTaps";
import * as phone from "../../../platform/phone/phone";
import { attempt } from "../../../sdk/failures";
import type { SimplePlace } from "../../../sdk/SimplePlace";
import type { SimpleView } from "../../../sdk/SimpleView";
import { changeScreen } from "../../../sdk/screenBound";
import { wished } from "./MyFactoryImpl";
import * as PlaceHistory from "./PlaceHistory";
import type { ViewName } from "./places";
import { loadScreen, type ScreenClass, screenOf } from "./screens";
import * as UsageStats from "./UsageStats";
import { EmptyView } from "./ui/EmptyView";
import { LoadingView } from "./ui/LoadingView";
import * as MessageDialog from "./ui/MessageDialog";

/** The life of one screen, from its place to its stop. */
export class SimpleActivity {
  readonly element = document.createElement("div");
  readonly place: SimplePlace;
  private view: SimpleView | undefined;
  private stopped = false;

  constructor(place: SimplePlace) {
    this.place = place;
  }

  /** Shows the screen, or a stand-in until its code has come. The app's first screen has been waited for already. */
  start(isFirst: boolean) {
    changeScreen();
    MessageDialog.hide();
    UsageStats.trackPageview(this.place.area.name, this.place.view);
    const view = this.place.view as ViewName;
    const Screen = screenOf(view);
    this.open(() =>
      Screen
        ? new Screen()
        : new LoadingView(
            () => loadScreen(view),
            (Screen) => this.replace(Screen),
            isFirst,
          ),
    );
  }

  /** Ends the screen and answers what failed on the way. */
  stop() {
    this.stopped = true;
    return this.close();
  }

  private replace(Screen: ScreenClass) {
    if (this.stopped) return;
    this.close();
    this.open(() => new Screen());
    restTaps();
  }

  private open(create: () => SimpleView) {
    let view: SimpleView = new EmptyView();
    const failures = attempt([
      () => {
        view = create();
      },
    ]);
    this.view = view;
    // It has led on while it was being made
    if (this.stopped) {
      for (const failure of [...failures, ...this.close()]) console.error(failure);
      return;
    }
    if (view.instead) {
      if (view.instead.view === "SetupLoginView") wished.put(this.place);
      PlaceHistory.replace(view.instead);
      return;
    }
    failures.push(...attempt([() => view.init(), () => view.update()]));
    if (failures.length) {
      console.error(...failures);
      phone.alert("界面加载异常");
      // What could be drawn of the screen stays
      if (!view.element.firstElementChild) {
        this.close();
        this.open(() => new EmptyView());
        return;
      }
    }
    this.element.replaceChildren(view.element);
    setTimeout(() => this.view === view && view.onLoad());
  }

  private close() {
    const { view } = this;
    this.view = undefined;
    return attempt([() => view?.onStop(), () => view?.dispose()]);
  }
}
