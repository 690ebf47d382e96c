import type { Browser } from "@playwright/test";
import { MyRoadLineInfo } from "../../mobile/shared/model/cb/MyRoadLineInfo";
import { LinePoint } from "../../mobile/shared/model/LinePoint";
import type { UUser } from "../../mobile/shared/model/UUser";
import { RoadRemoteService } from "../../mobile/shared/RoadRemoteService";
import { UserRemoteService } from "../../mobile/shared/UserRemoteService";
import { city } from "../../platform/map/city/city";
import { placeAt } from "../../platform/map/city/geometry";
import * as server from "../../server/Browser";
import { people } from "../../server/people";
import { compare, serveScript, slowPhone } from "../slowPhone";

/** How long a friend on a slow phone waits for a trip whose link he opens for the first time, beside the bare city there. */
export default async function sharedTrip(app: string, browser: Browser) {
  const { name, place } = await share(app);
  const bare = await serveScript("scripts/bareCityPage.ts");
  const timeOf = async (address: string, isShown: () => boolean) => {
    const page = await slowPhone(browser);
    await page.goto(address, { waitUntil: "commit" });
    await page.waitForFunction(isShown);
    const time = await page.evaluate(() => performance.now());
    await page.close();
    return time;
  };
  await compare(
    "A shared trip",
    () => timeOf(`${app}html/ShareDynRoadLine.html?linename=${name}`, isTripShown),
    () => timeOf(`${bare.address}?${place}`, () => document.title === "ready"),
  );
  bare.close();
}

/** Both run in the page. */
const isTripShown = () =>
  document.querySelector("[alt=现在的位置]") !== null &&
  document.querySelector(".leaflet-overlay-pane .leaflet-tile-loaded") !== null &&
  document.querySelector(".leaflet-tile:not(.leaflet-tile-loaded)") === null &&
  document.querySelector(".trip_notice")?.checkVisibility() === false;

/** Ten minutes along the river. */
async function share(app: string) {
  const phone = new server.Browser(app);
  await phone.post("device/login", JSON.stringify({ phoneNo: people[0]?.phoneNo }));
  const user = (await phone.call(UserRemoteService, "current")) as UUser;
  const name = `${user.userId}_20270101_0001`;
  const { line = [] } = city.streets.find((street) => street.name === "滨江东路") ?? {};
  const points = Array.from({ length: 120 }, (_, i) => {
    const [longitude, latitude] = placeAt(line, i * 15, 7).position;
    return LinePoint.of({ longitude, latitude, timestamp: new Date(Date.now() - (120 - i) * 5000) });
  });
  const trip = MyRoadLineInfo.of({ lineId: name });
  trip.setPointList(points);
  trip.linePoints = null;
  await phone.call(RoadRemoteService, "shareMyRoadLine", trip);
  const { longitude, latitude } = points.at(-1) as LinePoint;
  return { name, place: `${longitude},${latitude}` };
}
