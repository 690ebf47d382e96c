import { html, nothing } from "lit-html";
import type { TraffRecord } from "../../shared/model/TraffRecord";
import { WflxEnum } from "../../shared/model/WflxEnum";
import type { Slot } from "../core/MyFactoryImpl";
import type { TraffPlace } from "../core/places";
import type { AsyncCallback } from "../core/rpc/RemoteServiceStub";
import { type InSteps, type ListOptions, PagedList } from "../core/ui/PagedList";
import type { PhoneView } from "../core/ui/PhoneView";
import { noDataPanel } from "../core/ui/placeholders";
import { tabs } from "../core/ui/tabs";
import type { LeftViolations } from "./listed";
import { buttons, closedHead, closedLines, openHead, openLines } from "./olderViolation";
import { violationCard } from "./violationCard";
import type { Found } from "./violationSources";

interface Tab {
  name: string;
  holds(violation: TraffRecord): boolean;
  /** Stands there when it holds none. */
  emptyText: string;
}

interface Options {
  place: TraffPlace;
  left: Slot<LeftViolations>;
  load(answer: AsyncCallback<Found>): void;
  isDecided(violation: TraffRecord): boolean;
  canOpen?(violation: TraffRecord): boolean;
  onOpen(): void;
  tabs?: readonly [Tab, ...Tab[]];
}

const isUnsupported = ({ wflx }: TraffRecord) => wflx === WflxEnum.本系统不支持确认解档.code;

/**
 * The older lists of violations: one is open at a time, and those that can't be handled here stand last. Who has looked at
 * something finds the list as he left it.
 */
export class ListedViolations {
  private readonly screen: PhoneView;
  private readonly options: Options;
  private readonly list: PagedList<TraffRecord>;
  private opened: TraffRecord | undefined;
  private tab: Tab | undefined;
  private readonly tops: Map<string, number>;
  /** Whether an answer is there. */
  isThere: boolean;

  constructor(screen: PhoneView, options: Options) {
    const left = options.left.take();
    this.screen = screen;
    this.options = options;
    this.opened = left?.opened;
    this.isThere = left !== undefined;
    this.tab = options.tabs?.find(({ name }) => name === left?.tab) ?? options.tabs?.[0];
    this.tops = left?.tops ?? new Map();
    const listOptions: ListOptions<TraffRecord> = {
      pageSize: Number.POSITIVE_INFINITY,
      load: (_, answer) =>
        options.load({
          onSuccess: ({ violations, emptyText }) => {
            if (emptyText) listOptions.emptyText = emptyText;
            this.isThere = true;
            answer.onSuccess(violations);
            screen.update();
          },
          onFailure: (failure) => answer.onFailure(failure),
        }),
      tellsOfLogin: true,
      idOf: (violation) => violation,
      draw: (violations, inSteps) => this.cards(violations, inSteps),
      endText: "",
      left: left?.rows,
    };
    this.list = new PagedList(screen, listOptions);
  }

  get violations() {
    return this.list.rows;
  }

  /** When they came. */
  get time() {
    return this.list.time;
  }

  start() {
    this.list.start();
  }

  template() {
    const names = this.options.tabs?.map(({ name }) => name);
    return html`
      ${names && this.tab ? tabs(names, this.tab.name, (name) => this.choose(name)) : nothing}${this.list.element}`;
  }

  /** Keeps the list for the way back. */
  leave() {
    if (!this.isThere) return;
    const { opened, tab, tops } = this;
    this.options.left.put({ rows: this.list.leave(), opened, tab: tab?.name, tops });
  }

  /** Each tab stays where it was scrolled to. */
  private choose(name: string) {
    const { element } = this.list;
    if (this.tab) this.tops.set(this.tab.name, element.scrollTop);
    this.tab = this.options.tabs?.find((tab) => tab.name === name);
    this.list.update();
    this.screen.update();
    element.scrollTop = this.tops.get(name) ?? 0;
  }

  private cards(violations: readonly TraffRecord[], inSteps: InSteps) {
    const { tab } = this;
    const shown = tab ? violations.filter((violation) => tab.holds(violation)) : violations;
    if (tab && !shown.length) return noDataPanel(tab.emptyText);
    const last = shown.filter(isUnsupported);
    const sorted = [...shown.filter((violation) => !isUnsupported(violation)), ...last];
    return inSteps(sorted).map((violation) => this.card(violation));
  }

  private card(violation: TraffRecord) {
    const { isDecided, place, canOpen = () => true } = this.options;
    const opened = { violation, isDecided: isDecided(violation), list: place };
    const isOpen = this.opened === violation;
    const opening = { isOpen, toggle: () => this.toggle(violation) };
    if (isOpen)
      return violationCard(openHead(violation), openLines(violation), {
        opening,
        buttons: () => buttons(this.screen, opened, () => this.leave()),
      });
    return violationCard(closedHead(violation, opened.isDecided), closedLines(violation, canOpen(violation)), {
      opening: canOpen(violation) ? opening : undefined,
      style: isUnsupported(violation) ? "wzcx_unsupported" : "",
    });
  }

  private toggle(violation: TraffRecord) {
    const isOpen = this.opened === violation;
    if (!isOpen) this.options.onOpen();
    this.opened = isOpen ? undefined : violation;
    this.list.update();
  }
}
