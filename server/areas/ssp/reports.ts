import { randomInt } from "node:crypto";
import { Hpzl } from "../../../mobile/shared/_enum/Hpzl";
import type { UUser } from "../../../mobile/shared/model/UUser";
import { findAccount, findUser, whenClosed } from "../../accounts";
import { past, toMonthDay, toTimeText } from "../../cityTime";
import { deleteFile } from "../../files";
import { type Notice, send } from "../../messages";
import { keepOwned } from "../../owned";
import { people } from "../../people";
import { nextId, type World } from "../../World";
import { whenDue } from "../../whenDue";
import { addViolation } from "../traff/notices";
import content from "./reports.json";

/** A car that somebody has reported. */
export interface Report {
  id: number;
  userId: number | null;
  plate: string;
  /** An `Hpzl` code. */
  kind: string;
  road: string;
  /** When the first photo was taken, "yyyy-MM-dd HH:mm:ss". */
  time: string;
  state: "waiting" | "accepted" | "refused";
  /** Why an officer has refused it. */
  reason?: string;
  photos: ReportPhoto[];
}

interface ReportPhoto {
  /** Nobody can guess it: who has it may look. */
  id: number;
  /** Its file's address. Those of the first day are drawn. */
  file?: string;
  /** When it was taken, as the phone had it from here. */
  time?: string;
}

export const newPhoto = (file?: string, time?: string): ReportPhoto => ({
  id: randomInt(2 ** 47),
  ...(file && { file }),
  ...(time && { time }),
});

function firstReports(world: World) {
  const reporter = findAccount(world, people[0]?.phoneNo ?? "")?.user;
  return content.reports.map(({ day, time, state, ...values }, i) => ({
    ...values,
    id: i + 1,
    userId: reporter?.userId ?? null,
    kind: Hpzl.小型汽车.code,
    time: past(day, time),
    state: state as Report["state"],
    photos: [newPhoto(), newPhoto(), newPhoto()],
  }));
}

const photoName = (id: number) => `photo ${id}`;

/** The car as it stood there on that day. */
const caseOf = ({ plate, kind, time }: Pick<Report, "plate" | "kind" | "time">) =>
  `${kind} ${plate} ${time.slice(0, 10)}`;

/** A report that was refused may be mended, by others as well. */
const reports = keepOwned<Report>(
  "parkingReports",
  firstReports,
  (report) => [
    report.id,
    ...report.photos.map(({ id }) => photoName(id)),
    ...(report.state === "refused" ? [] : [caseOf(report)]),
  ],
  ({ userId }) => userId,
);

const deletePhotos = (world: World, { photos }: Report) => {
  for (const { file } of photos) if (file) deleteFile(world, file);
};

whenClosed((world, { userId }) => {
  for (const report of reports.drop(world, userId)) deletePhotos(world, report);
});

const newestFirst = (reports: readonly Report[]) =>
  reports.toReversed().sort((one, other) => other.time.localeCompare(one.time));

export const ownReports = (world: World, { userId }: UUser) => newestFirst(reports.of(world, userId));

/** For the desk. */
export const latestReports = (world: World) => newestFirst(reports.all(world));

export const findByPhoto = (world: World, photo: number) => reports.find(world, photoName(photo));

export const receivedNotice = ({ road }: Report): Notice => ({
  service: "pwt_close",
  type: "PWT_SLTX",
  title: "拍违停",
  line: "您举报的违停车辆已受理，感谢您的参与",
  text: `您在${road}举报的车辆已受理，三个工作日内答复。感谢您的参与！`,
});

export const outcomeNotice = ({ road, time, reason }: Report): Notice =>
  reason
    ? {
        service: "pwt_close",
        type: "PWT_WCN",
        title: "举报未采纳",
        line: `您的举报没有采纳：${reason}`,
        text: `您${toMonthDay(time)}在${road}的举报没有采纳，原因：${reason}。欢迎您参考拍摄样张再试一次。`,
      }
    : {
        service: "pwt_close",
        type: "PWT_CNTX",
        title: "举报已采纳",
        line: "您举报的违停车辆已处理，感谢您的参与",
        text: `您${toMonthDay(time)}在${road}的举报已采纳，车主会收到处罚通知。谢谢您让路更好走！`,
      };

/** The report that its user corrects: it has photos of the same times, and no officer has looked at it yet. */
export const findWaiting = (world: World, user: UUser, times: readonly (string | undefined)[]) =>
  ownReports(world, user).find(
    ({ state, photos }) => state === "waiting" && photos.some(({ time }) => time && times.includes(time)),
  );

/** Whether the car was reported already as it stood there on that day. */
export function isReported(world: World, report: Pick<Report, "plate" | "kind" | "time">, except?: Report) {
  const known = reports.find(world, caseOf(report));
  return known !== undefined && known.id !== except?.id;
}

/** Takes a new report, or puts a corrected one in the place of the first. */
export function receive(
  world: World,
  user: UUser,
  values: Pick<Report, "plate" | "kind" | "road" | "time" | "photos">,
  first?: Report,
) {
  if (first) {
    deletePhotos(world, first);
    reports.change(world, first, values);
    return;
  }
  const report: Report = { ...values, id: nextId(world), userId: user.userId, state: "waiting" };
  reports.add(world, report);
  send(world, user, receivedNotice(report));
}

/** So many hours a report waits at most: the reporter has been promised an answer within three working days. */
const patience = 70;

whenDue((world, user) => {
  const last = toTimeText(Date.now() - patience * 3_600_000);
  for (const { id, state, time } of ownReports(world, user)) if (state === "waiting" && time < last) decide(world, id);
});

/** An officer has looked at the photos. Without a reason against it, the report becomes a violation of the car. */
export function decide(world: World, id: number, reason?: string) {
  const report = reports.find(world, id);
  if (report?.state !== "waiting") return;
  reports.change(world, report, reason ? { state: "refused", reason } : { state: "accepted" });
  const reporter = findUser(world, report.userId);
  if (reporter) send(world, reporter, outcomeNotice(report));
  if (reason) return;

  const { plate: hphm, kind: hpzl, road: wfdz, time: wfsj } = report;
  addViolation(world, { hphm, hpzl, wfdz, wfsj }, "1041");
}
