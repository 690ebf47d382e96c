import { html } from "lit-html";
import type { AddressLables } from "../../shared/model/AddressLables";
import * as MyRPC from "../core/MyRPC";
import { TraffPlace } from "../core/places";
import { PagedList } from "../core/ui/PagedList";
import { PhoneView } from "../core/ui/PhoneView";
import { tabs } from "../core/ui/tabs";
import { picture } from "../resources/picture";
import { leftStations, mappedStation, stationName } from "./stations";

/** The tabs, and under which name the server has their stations. */
const categories = { "机动车（非摩托车）": "车管所-检测站", 摩托车: "违法处理中心" };
const names = Object.keys(categories);

/** Where vehicles are inspected. */
export class SetupExaminedAddrView extends PhoneView {
  protected override readonly next = ["SetupExaminedAddrMap"] as const;
  private readonly left = leftStations.take();
  private tab = this.left?.tab ?? names[0] ?? "";
  private readonly lists = Object.values(categories).map(
    (category, i) =>
      new PagedList<AddressLables>(this, {
        pageSize: Number.POSITIVE_INFINITY,
        load: (_, answer) => MyRPC.getTraffRemoteService().getExaminedAddr(category, answer),
        idOf: (station) => station,
        draw: (stations) => html`<div class="ui-group">${stations.map((station) => this.row(station))}</div>`,
        endText: "",
        left: this.left?.lists[i],
      }),
  );

  protected override getTitle() {
    return "年检检测站";
  }

  override init() {
    for (const list of this.lists) list.start();
  }

  protected override content() {
    const choose = (name: string) => {
      this.tab = name;
      this.update();
    };
    return html`${tabs(names, this.tab, choose)}${this.lists[names.indexOf(this.tab)]?.element}`;
  }

  private row(station: AddressLables) {
    return html`
      <button type="button" class="ui-row" @click=${() => this.open(station)}>
        <img src=${picture("images/traff/jdc/station.png")} width="35" height="35" alt="" />
        <span class="boxflex1">${stationName(station)}<span class="ui-sub">${station.address}</span></span>
        <i class="icon_arrow"></i>
      </button>`;
  }

  private open(station: AddressLables) {
    leftStations.put({ tab: this.tab, lists: this.lists.map((list) => list.leave()) });
    mappedStation.put(station);
    this.goTo(new TraffPlace("SetupExaminedAddrMap"));
  }
}
