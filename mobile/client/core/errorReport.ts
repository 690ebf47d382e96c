// Tells the server of errors that nobody has caught.
import { confirm } from "../../../platform/phone/confirm";
import * as phone from "../../../platform/phone/phone";
import * as MyFactoryImpl from "./MyFactoryImpl";
import * as MyRPC from "./MyRPC";

const ignore = { onSuccess() {}, onFailure() {} };

export function send(error: unknown) {
  const device = phone.device();
  const facts = {
    mode: device?.model ?? "",
    gapVersion: device?.bridgeVersion ?? "",
    platform: device?.platform ?? "",
    uuid: device?.uuid ?? "",
    version: device?.version ?? "",
    view: String(MyFactoryImpl.currentPlace() ?? null),
  };
  MyRPC.getVersionRemoteService().logError(JSON.stringify(facts), errorStackText(error), ignore);
}

/** Lets the user start the app anew. */
export async function confirmReload() {
  if (await confirm("运行异常，是否重新加载！", "温馨提示", ["确定", "取消"])) location.reload();
}

/** The error and what led to it, each with the calls on its way. */
export function errorStackText(error: unknown) {
  return `Uncaught exception: ${causes(error).map(describe).join("Caused by: ")}`;
}

function causes(error: unknown): unknown[] {
  if (!(error instanceof Error)) return [error];
  const behind = error instanceof AggregateError ? error.errors : error.cause === undefined ? [] : [error.cause];
  return [error, ...behind.flatMap(causes)];
}

function describe(error: unknown) {
  if (!(error instanceof Error)) return `${error}\n`;
  // Some browsers begin the stack with the error itself, which can have several lines
  const frames = (error.stack ?? "").split("\n").filter((line) => /^\s+at |@/.test(line));
  const calls = frames.map((frame) => `    at ${frame.replace(/^\s+at /, "")}\n`);
  return `${error.name}${error.message && `: ${error.message}`}\n${calls.join("")}`;
}
