import { elapsed } from "../../../platform/elapsed";
import type { AppService } from "../../shared/model/AppService";
import * as LocalRecordStore from "../core/LocalRecordStore";
import { LocalAppService } from "../core/local/LocalAppService";
import type { NewServiceInfo } from "../core/local/LocalNewServiceInfo";
import * as MyRPC from "../core/MyRPC";
import * as MySession from "../core/MySession";
import { answerOf } from "../core/rpc/answerOf";
import * as UsageStats from "../core/UsageStats";
import type { SelectWidget } from "../core/ui/SelectWidgetList";
import * as DateUtil from "../core/util/DateUtil";
import { compareTimes, readTime } from "../core/util/serverTimes";
import { findRestrictionLine, isForOtherPlate } from "../xxgz/ownRestriction";
import { keepCities } from "./HomeHeader";
import { findNewestLine, type Line, loadFastClaims } from "./newestLine";
import * as newItems from "./newItems";
import { services } from "./services";

interface Tile extends SelectWidget {
  service: string;
  latestTime?: string;
  /** Whether its news are about another vehicle. */
  isOutdated?: boolean;
}

/** How long the tiles wait for the news of their services before they first appear. */
const patience = 1500;

/** The services of the current city as tiles, the newest message first. */
export class ServiceTiles {
  /** None as long as nobody knows the services. */
  tiles: Tile[] | undefined;
  /** When the list last looked for news by itself. */
  checkedAt = Number.NEGATIVE_INFINITY;
  private readonly onChange: () => void;

  constructor(onChange: () => void) {
    this.onChange = onChange;
  }

  /** What the phone knows stands there at once. */
  showKnown() {
    if (getServices().length) this.tiles = createTiles();
  }

  /** How much is new in all services. */
  countNews() {
    return (this.tiles ?? []).reduce((sum, { badge = 0 }) => sum + badge, 0);
  }

  /** Asks for the services once a day, and for news of them every few minutes. */
  async loadAppServices() {
    const stored = LocalRecordStore.load(LocalAppService)?.lastModified;
    const areCurrent = MySession.appServicesChecked || (stored && DateUtil.isSameDay(stored, new Date()));
    if (!areCurrent || !getServices().length) await this.fetchAppServices();
    this.checkedAt = elapsed();
    if (MySession.areCountsOld() || this.tiles?.some(({ isOutdated }) => isOutdated)) return this.checkNews();
    // They may have come since the tiles were drawn
    this.render();
    this.fetchNews();
  }

  /** Asks for everything anew. It is done when the answers are there or don't come. */
  async refresh() {
    this.checkedAt = elapsed();
    const cities = await answerOf(MyRPC.getUserRemoteService().getCitys);
    if (cities === undefined) return;
    keepCities(cities);
    if (!cities?.length) return;
    await this.fetchAppServices();
    await this.checkNews();
  }

  private async fetchAppServices() {
    const city = MySession.getCurrentCity();
    const answer = await answerOf(MyRPC.getUserRemoteService().getAppServices, city);
    if (answer?.length) MySession.setAppServices(city, answer);
    if (answer !== undefined) MySession.setAppServicesChecked(true);
    // The news bring the tiles into another order: who sees them for the first time would tap the wrong one
    if (this.tiles || !getServices().length) this.render();
    else
      setTimeout(() => {
        if (!this.tiles) this.render();
      }, patience);
  }

  private async checkNews() {
    const isDone = MySession.user && (await newItems.askForCounts());
    if (isDone) {
      this.checkedAt = elapsed();
      this.render();
      this.fetchNews();
    } else if (!this.tiles) this.render();
  }

  /** Fetches what the phone has only heard of. */
  private fetchNews() {
    const isAwaited = (service: string) => service !== "kclb_close" && !MySession.isUpToDate(service);
    for (const { service } of this.tiles ?? []) if (isAwaited(service)) this.fetchItems(service);
  }

  private render() {
    this.tiles = createTiles();
    this.onChange();
  }

  /** The tile keeps its place until the next time. */
  private async fetchItems(service: string) {
    if (!(await newItems.askForItems(service))) return;
    // All tiles may have been made anew meanwhile
    const tile = this.tiles?.find((tile) => tile.service === service);
    if (tile) showLine(tile, findNewestLine(service));
    this.onChange();
  }
}

const getServices = () => MySession.getAppServices(true)?.get(MySession.getCurrentCity() ?? "") ?? [];

function createTiles() {
  if (!MySession.user) return [];
  const news = new Map(MySession.loadNewServiceInfo()?.newServiceInfolist.map((entry) => [entry.service, entry]));
  return getServices()
    .flatMap((service) => createTile(service, news.get(service.serviceValue)) ?? [])
    .sort((one, other) => compareTimes(other.latestTime, one.latestTime));
}

function createTile({ serviceName, serviceValue }: AppService, news: NewServiceInfo | undefined): Tile | undefined {
  const service = serviceValue ?? "";
  const counts = news?.counts ?? 0;
  const known = services[service];
  const isFastClaim = service === "kclb_close";
  if (!known || (isFastClaim && !counts && !loadFastClaims())) return;
  const tile: Tile = {
    service,
    title: serviceName ?? "",
    subtitle: known.subtitle,
    icon: known.icon,
    badge: Math.min(counts, isFastClaim ? 1 : 9),
    onTap() {
      UsageStats.trackEvent("首页", "点击", known.label);
      known.open();
    },
  };
  showLine(tile, findNewestLine(service, counts > 0 ? { time: news?.pushTime, text: news?.msg } : undefined));
  return tile;
}

function showLine(tile: Tile, line: Line | undefined) {
  tile.isOutdated = isForOtherPlate(line?.text);
  const text = tile.isOutdated ? findRestrictionLine() : line?.text;
  if (text != null) tile.subtitle = text;
  const time = readTime(line?.time);
  if (!time) return;
  tile.latestTime = time;
  if (!tile.isOutdated) tile.time = DateUtil.formatFriendly(DateUtil.parseDateTime(time), "昨天", "MM-dd");
}
