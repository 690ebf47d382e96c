import { slot } from "../core/MyFactoryImpl";
import { XxgzPlace } from "../core/places";
import * as UsageStats from "../core/UsageStats";
import type { LeftList } from "../core/ui/PagedList";
import { PhoneView } from "../core/ui/PhoneView";
import { ControlsByDistrict } from "./ControlsByDistrict";
import { type DayAnswer, dayList, getToday } from "./dayList";
import { openedControl } from "./openedControl";
import { fetchAnswer } from "./restrictionAnswers";
import { type Control, readControls } from "./restrictions";

/** The list as it was left for one of its controls. */
const leftControls = slot<LeftList<DayAnswer>>("leftControls");

/** Where roads are closed or narrowed today, by district. */
export class SetupQueryLimitByAreaView extends PhoneView {
  protected override readonly next = ["SetupLimitDetailView"] as const;
  private readonly controls = new ControlsByDistrict({
    emptyText: "未查询到该区域数据",
    onChange: () => this.list.update(),
    onOpen: (control) => this.open(control),
  });
  private readonly list = dayList(this, {
    load(city, answerFor) {
      const today = getToday();
      fetchAnswer(city, today, answerFor(today));
    },
    draw: ({ answer }) => this.controls.template(readControls(answer)),
    left: leftControls.take(),
  });

  protected override getTitle() {
    return "施工管制";
  }

  override init() {
    this.list.start();
  }

  protected override content() {
    return this.list.element;
  }

  private open(control: Control) {
    UsageStats.trackEvent("限行管制", "点击", "限行管制-限行管制列表-详情");
    leftControls.put(this.list.leave());
    openedControl.put(control);
    this.goTo(new XxgzPlace("SetupLimitDetailView"));
  }
}
