import type { Browser } from "@playwright/test";
import { MyRoadLineInfo } from "../../mobile/shared/model/cb/MyRoadLineInfo";
import { LinePoint } from "../../mobile/shared/model/LinePoint";
import { QuerySurveilResponse } from "../../mobile/shared/model/QuerySurveilResponse";
import { ReadStatus } from "../../mobile/shared/model/ReadStatus";
import { TraffRecord } from "../../mobile/shared/model/TraffRecord";
import { UPushMessage } from "../../mobile/shared/model/UPushMessage";
import type { UUser } from "../../mobile/shared/model/UUser";
import { RoadRemoteService } from "../../mobile/shared/RoadRemoteService";
import { TraffRemoteService } from "../../mobile/shared/TraffRemoteService";
import { UserRemoteService } from "../../mobile/shared/UserRemoteService";
import type { Service } from "../../mobile/shared/wire";
import { receiveCall, startCall } from "../../mobile/shared/wire/call";
import * as server from "../../server/Browser";
import { people } from "../../server/people";
import { median, slowPhone } from "../slowPhone";

/** For how long a slow phone stands still, at most, while it shows a list that has grown over the years. */
export default async function longLists(app: string, browser: Browser) {
  for (const [name, { service, method, args, result, comesWithLogin, screen, button, row }] of Object.entries(lists)) {
    const { payload } = startCall(service, app, method, args);
    const text = receiveCall(service, payload).writeResult(await result(app));
    const times: number[] = [];
    for (let run = 0; run < 3; run++) {
      const page = await slowPhone(browser);
      const answer = () =>
        page.request.post(`${app}device/next-call`, { data: { method, reply: { status: 200, text } } });
      await page.request.post(`${app}device/login`, { data: { phoneNo } });
      await page.addInitScript(() => {
        localStorage.setItem("WebVersion.{}", '{"version":40}');
        localStorage.setItem("LocalUserInfo.{}", '{"phoneno":"","pwkey":"logged in"}');
      });
      if (comesWithLogin) await answer();
      await page.goto(`${app}?phone=none`, { waitUntil: "networkidle" });
      await page.locator(".selectWidget_time").first().waitFor();
      if (!comesWithLogin) await answer();
      let start = await page.evaluate(goTo, screen);
      if (button) {
        await page.getByRole("button", { name: button }).first().waitFor();
        // He looks at what is there, while more comes
        await page.waitForTimeout(3000);
        start = await page.evaluate(() => performance.now());
        await page.getByRole("button", { name: button }).first().tap();
      }
      await page.getByText(row).waitFor();
      times.push(await page.evaluate(longestSince, start));
      await page.close();
    }
    console.log(`${name} on a slow phone: at most ${median(times).toFixed()} ms in one piece`);
  }
}

const phoneNo = people[0]?.phoneNo;

interface List {
  /** The call that brings it, and the server's answer. */
  service: Service;
  method: string;
  args: unknown[];
  result(app: string): unknown;
  comesWithLogin?: true;
  /** Where it stands, the button there that shows it, and what one of its first rows says. */
  screen: string;
  button?: string;
  row: string;
}

const many = <T>(length: number, create: (index: number) => T) => Array.from({ length }, (_, index) => create(index));

const hoursAgo = (hours: number) => new Date(Date.now() - hours * 3.6e6);
const timeText = (time: Date) => time.toISOString().slice(0, 19).replace("T", " ");

const lists: Record<string, List> = {
  "2,000 drives": {
    service: RoadRemoteService,
    method: "getMyAllRoadLineInfo",
    args: [""],
    result: () =>
      many(2000, (index) => {
        const [startTime, endTime] = [hoursAgo(index + 1000), hoursAgo(index + 999)];
        const linePoints = [startTime, endTime].map((timestamp) =>
          LinePoint.of({ longitude: 110, latitude: 30, timestamp }),
        );
        return MyRoadLineInfo.of({
          lineId: `1_${index}`,
          distance: "2000",
          startStreet: "滨江东路",
          endStreet: `第${index}大街`,
          startTime,
          endTime,
          linePoints,
        });
      }),
    screen: "LocationPlace:SetupMyRoadLineView",
    button: "查看更多",
    row: "第9大街",
  },
  "1,000 violations": {
    service: TraffRemoteService,
    method: "queryTraffs",
    args: [null],
    result: () =>
      QuerySurveilResponse.of({
        traffRecords: many(1000, (index) =>
          TraffRecord.of({
            xh: String(index),
            wfsj: timeText(hoursAgo(index)),
            wfdz: `滨江东路第${index}大街路口`,
            wfxw: "1345",
            wfxwmc: "机动车违反禁止标线指示的",
            wfjfs: "3",
            fkje: "10000",
          }),
        ),
      }),
    screen: "TraffPlace:SetupQueryViolationsView",
    row: "第9大街",
  },
  "5,000 reminders": {
    service: UserRemoteService,
    method: "current",
    args: [],
    async result(app) {
      const phone = new server.Browser(app);
      await phone.post("device/login", JSON.stringify({ phoneNo }));
      const user = (await phone.call(UserRemoteService, "current")) as UUser;
      user.readPushMessages = many(5000, (index) =>
        UPushMessage.of({
          pushId: 1e6 + index,
          groupId: 2,
          readStauts: ReadStatus.已读,
          pushTime: timeText(hoursAgo(index)),
          titleTemplate: "交通违法",
          contentTemplate: `您的车辆有1笔新的违法记录，地点：滨江东路第${index}大街路口。`,
        }),
      );
      return user;
    },
    comesWithLogin: true,
    screen: "HomePlace:SetupRemindView",
    button: "交通违法",
    row: "第1大街",
  },
};

/** Both run in the page. */
const goTo = (place: string) => {
  location.hash = place;
  return performance.now();
};

/** Waits until the page has come to rest. The browser doesn't tell of less than 50 ms. */
const longestSince = (start: number) =>
  new Promise<number>((done) => {
    let longest = 50;
    new PerformanceObserver((list) => {
      for (const { startTime, duration } of list.getEntries())
        if (startTime > start) longest = Math.max(longest, duration);
    }).observe({ type: "longtask", buffered: true });
    setTimeout(() => done(longest), 3000);
  });
