// What the app says about an event on the road.
import * as MobileConstants from "../core/MobileConstants";
import * as DateUtil from "../core/util/DateUtil";
import { getServerUrl } from "../core/util/FieldCheck";
import { EventType } from "./EventType";
import { kindOf, type RoadEvent } from "./roadEvents";

/** The lines that say when it is; none where the server doesn't say it. */
export function timeLines({ type, startTime, endTime }: RoadEvent) {
  if (!startTime || !endTime) return [];
  if (type === EventType.施工.code) {
    const days = new Set([startTime, endTime].map((time) => DateUtil.format("yyyy年MM月dd日", time)));
    return [`时间：${[...days].join("至")}`];
  }
  const minutes = Math.trunc((endTime.getTime() - startTime.getTime()) / 60_000);
  return [DateUtil.format("MM月dd日 HH:mm", startTime), `预估时长：${minutes}分钟`];
}

/** Above ten only the tens count. */
export const shareCount = (count: number) => (count > 10 ? `${Math.trunc(count / 10) * 10}+` : String(count));

export function shareText(event: RoadEvent) {
  const { type, district, eventName, eventContent, startTime, endTime } = event;
  const words = [district, eventName, eventContent].filter((text) => text?.trim()).join("");
  const days = startTime && endTime ? [startTime, endTime].map((time) => DateUtil.format("MM.dd", time)).join("-") : "";
  const tail = type === EventType.违停.code ? "，有钱就是任性，这样停也不怕罚？下载" : "，小伙伴们尽量绕道而行。下载";
  const { orgName, shareLink } = MobileConstants;
  return `${words}${kindOf(event)?.name ?? ""}${days && `(${days})`}${tail}${orgName}查看更多${shareLink}`;
}

/** Where the server has the pictures of an event: whole ones, or small ones for a list. That of a voice is its sound. */
export const pictureAddresses = ({ type, picBaseUrl, picids }: RoadEvent, size: "whole" | "small") =>
  (type === EventType.语音.code ? [] : (picids ?? [])).flatMap((id) => {
    const number = size === "whole" ? 1 : 2;
    return id ? addressOf(picBaseUrl, `geteventpointimage?type=1&size=${number}&src=${encodeURIComponent(id)}`) : [];
  });

export const voiceAddress = ({ picBaseUrl, picids }: RoadEvent) =>
  addressOf(picBaseUrl, `geteventpointvoice?src=${encodeURIComponent(picids?.[0] ?? "")}`);

const addressOf = (base: string | null, path: string) => new URL(`${base ?? ""}/${path}`, getServerUrl("")).href;
