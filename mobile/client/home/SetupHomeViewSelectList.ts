import type { AppService } from "../../shared/model/AppService";
import * as LocalRecordStore from "../core/LocalRecordStore";
import { LocalAppService } from "../core/local/LocalAppService";
import type { NewServiceInfo } from "../core/local/LocalNewServiceInfo";
import { MyAsyncCallbackWithoutMessage } from "../core/MyAsyncCallback";
import * as MyRPC from "../core/MyRPC";
import * as MySession from "../core/MySession";
import * as UsageStats from "../core/UsageStats";
import type { SelectWidget } from "../core/ui/SelectWidgetList";
import * as DateUtil from "../core/util/DateUtil";
import { compareTimes } from "./compareTimes";
import { keepCities } from "./HomeHeadComponent";
import { findNewestLine, type Line, loadFastClaims } from "./newestLine";
import * as newItems from "./newItems";
import { services } from "./services";

interface Tile extends SelectWidget {
  service: string;
  latestTime?: string;
}

/** The services of the current city as tiles, the newest message first. */
export class SetupHomeViewSelectList {
  /** None as long as nobody knows the services. */
  tiles: Tile[] | undefined;
  /** When the list last looked for news by itself. */
  checkedAt = 0;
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
  loadAppServices() {
    const stored = LocalRecordStore.load(LocalAppService)?.lastModified;
    const areCurrent = MySession.appServicesChecked || (stored && DateUtil.isSameDay(stored, new Date()));
    if (areCurrent && getServices().length) this.checkNews(false);
    else this.fetchAppServices(false);
  }

  /** Asks for everything anew; done when the answers are there or don't come. */
  refresh() {
    return new Promise<void>((done) => {
      this.checkedAt = Date.now();
      MyRPC.getUserRemoteService().getCitys(
        new MyAsyncCallbackWithoutMessage(
          (cities) => {
            keepCities(cities);
            if (cities?.length) this.fetchAppServices(true, done);
            else done();
          },
          () => done(),
        ),
      );
    });
  }

  private fetchAppServices(force: boolean, onDone = () => {}) {
    const city = MySession.getCurrentCity();
    const goOn = () => {
      this.render();
      this.checkNews(force, onDone);
    };
    MyRPC.getUserRemoteService().getAppServices(
      city,
      new MyAsyncCallbackWithoutMessage((answer) => {
        if (answer?.length) MySession.setAppServices(city, answer);
        MySession.setAppServicesChecked(true);
        goOn();
      }, goOn),
    );
  }

  private checkNews(force: boolean, onDone = () => {}) {
    if (!force) this.checkedAt = Date.now();
    if (!MySession.user || (!force && !newItems.areCountsOld())) return onDone();
    newItems.askForCounts(() => {
      this.checkedAt = Date.now();
      this.render();
      for (const tile of this.tiles ?? []) if (tile.badge && tile.service !== "kclb_close") this.fetchItems(tile);
      onDone();
    }, onDone);
  }

  private render() {
    this.tiles = createTiles();
    this.onChange();
  }

  /** The tile keeps its place until the next time. */
  private fetchItems(tile: Tile) {
    newItems.askForItems(tile.service, () => {
      showLine(tile, findNewestLine(tile.service));
      this.onChange();
    });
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
  showLine(tile, counts > 0 ? { time: news?.pushTime, text: news?.msg } : findNewestLine(service));
  return tile;
}

function showLine(tile: Tile, line: Line | undefined) {
  if (line?.text != null) tile.subtitle = line.text;
  if (!line?.time) return;
  tile.latestTime = line.time;
  tile.time = toLabel(line.time);
}

/** The time alone for today, else the day. */
function toLabel(time: string) {
  const day = time.slice(0, 10);
  const now = Date.now();
  const isDay = (date: number) => day === DateUtil.format("yyyy-MM-dd", new Date(date));
  if (isDay(now)) return time.slice(11, 16);
  return isDay(now - 86_400_000) ? "昨天" : time.slice(5, 10);
}
